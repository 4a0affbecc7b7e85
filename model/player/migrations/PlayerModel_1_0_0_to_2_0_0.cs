namespace Corvel.Model.Migration;

using Newtonsoft.Json.Linq;

/// <summary>Drops the adventures of the first trial, which no longer fit the maps.</summary>
public sealed class PlayerModel_1_0_0_to_2_0_0() : SavedModelMigration<PlayerModel>("1.0.0", "2.0.0")
{
    const string AdventureModel = "AdventureModel";

    protected override void Migrate(JObject root, JsonSerializer serializer, ILoggingService log)
    {
        if (!root.TryGetValue<JObject>(AdventureModel, out _))
        {
            log.Info(() => "No adventure model found. Migration not needed.");
            return;
        }
        root.Remove(AdventureModel);
        log.Info(() => "Migrated from PlayerModel 1.0.0 to 2.0.0. AdventureModel removed.");
    }
}
