namespace Corvel.Model.Migration;

using Newtonsoft.Json.Linq;

/// <summary>Drops the battle team of the first event campaign, which kept characters that are gone.</summary>
public sealed class PlayerModel_22_0_0_to_22_3_1() : SavedModelMigration<PlayerModel>("22.0.0", "22.3.1")
{
    const string FirstEventCampaign = "ECampaign01";

    protected override void Migrate(JObject root, JsonSerializer serializer, ILoggingService log)
    {
        RemoveEventCampaignBattleTeam(root, log);
        log.Info(() => "Migrated from PlayerModel 22.0.0 to 22.3.1.");
    }

    static void RemoveEventCampaignBattleTeam(JObject root, ILoggingService log)
    {
        if (!BattleTeamMigrationHelper.TryGetBattleTeams(root, log, out var teams)) return;
        var team = teams.Properties().FirstOrDefault(team => team.Name.Contains(FirstEventCampaign, StringComparison.Ordinal));
        if (team is null)
        {
            log.Info(() => "EventCampaign01 battle-team not found. No need for migration.");
            return;
        }
        team.Remove();
        log.Info(() => "Removed the battle-team of EventCampaign01.");
    }
}
