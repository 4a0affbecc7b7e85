namespace Corvel.Model.Migration;

using Newtonsoft.Json.Linq;

/// <summary>Campaigns begun before difficulty varied go on as hard as they were.</summary>
public sealed class CampaignProgressModel_0_0_0_to_1_0_0() : SavedModelMigration<CampaignProgressModel>("0.0.0", "1.0.0")
{
    protected override void Migrate(JObject root, JsonSerializer serializer, ILoggingService log) =>
        root["EnemyDifficultyOffset"] = new JObject { ["EnemyLevelOffset"] = 0, ["EnemyRarityOffset"] = 0 };
}
