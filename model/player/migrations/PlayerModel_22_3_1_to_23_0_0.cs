namespace Corvel.Model.Migration;

using System.Text;
using Newtonsoft.Json.Linq;

/// <summary>
/// Moves the story progress to the default difficulty, now that there are several, and takes the allies of event campaigns
/// out of the battle teams that outlive them.
/// </summary>
public sealed class PlayerModel_22_3_1_to_23_0_0() : SavedModelMigration<PlayerModel>("22.3.1", "23.0.0")
{
    const string EventCampaign = "ECampaign";

    protected override void Migrate(JObject root, JsonSerializer serializer, ILoggingService log)
    {
        HandleStoryProgressModel(root, serializer, log);
        HandleTeamSelectionStorage(root, serializer, log);
        log.Info(() => "Migrated from PlayerModel 22.3.1 to 23.0.0.");
    }

    static void HandleStoryProgressModel(JObject root, JsonSerializer serializer, ILoggingService log)
    {
        if (!root.TryGetValue<JObject>("StoryProgressModel", out var story))
        {
            log.Info(() => "No StoryProgressModel found. Migrating StoryProgressModel not needed.");
            return;
        }
        var progress = new StoryProgress
        {
            ChapterIsCompleted = story.FlagAt(nameof(StoryProgress.ChapterIsCompleted)),
            HasPlayerSeenCurrentMission = story.FlagAt(nameof(StoryProgress.HasPlayerSeenCurrentMission)),
        };
        if (story.NumberAt(nameof(StoryProgress.CurrentChapterNumber)) is var chapter and not 0)
            progress.CurrentChapterNumber = (int)chapter;
        if (story.NumberAt(nameof(StoryProgress.CurrentMissionNumber)) is var mission and not 0)
            progress.CurrentMissionNumber = (int)mission;
        story["_progressByDifficulty"] = new JObject
        {
            [StoryProgressModel.DefaultDifficultyId] = JObject.Parse(Encoding.UTF8.GetString(serializer.Serialize(progress))),
        };
        log.Info(() => "Migration: Migrated default difficulty progress in StoryProgressModel: "
            + $"Chapter {progress.CurrentChapterNumber} Mission {progress.CurrentMissionNumber}");
    }

    static void HandleTeamSelectionStorage(JObject root, JsonSerializer serializer, ILoggingService log)
    {
        if (!BattleTeamMigrationHelper.TryGetBattleTeams(root, log, out var teams)) return;
        if (!root.TryGetValue<JObject>("MainInventory", out var savedInventory))
        {
            log.Info(() => "No main-inventory found. Aborting event-campaign battle-team migration. Wouldn't be able to assess ally-characters.");
            return;
        }
        var inventory = Read<PlayerInventory>(savedInventory, serializer);
        foreach (var team in teams.Properties().Where(team => team.Name.Contains(EventCampaign, StringComparison.Ordinal)))
            RemoveNonMainInventoryCharactersFromBattleTeam(team, inventory, log);
    }

    static void RemoveNonMainInventoryCharactersFromBattleTeam(JProperty team, PlayerInventory inventory, ILoggingService log)
    {
        if (!team.Value.TryGetValue<JArray>("TeamSelection", out var members))
        {
            log.Info(() => $"{team.Name} battle-team is empty. No need for migration.");
            return;
        }
        var allies = members
            .Where(member => member.TryGetValue<JValue>("RefId", out _)
                && !inventory.HasInventoryItemWithRefId(member.NumberAt("RefId")))
            .ToList();
        if (allies.Count == 0)
        {
            log.Info(() => $"{team.Name} battle-team contained no allies. No need for migration.");
            return;
        }
        allies.ForEach(ally => ally.Remove());
        log.Info(() => $"Removed allies from {team.Name} battle-team.");
    }
}
