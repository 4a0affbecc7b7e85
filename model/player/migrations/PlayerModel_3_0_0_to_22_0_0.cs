namespace Corvel.Model.Migration;

using Newtonsoft.Json.Linq;

/// <summary>Gives players on the hero track their roster level, and clears the gaming table, which has no use there.</summary>
public sealed class PlayerModel_3_0_0_to_22_0_0() : SavedModelMigration<PlayerModel>("3.0.0", "22.0.0")
{
    protected override void Migrate(JObject root, JsonSerializer serializer, ILoggingService log)
    {
        if (root.TryGetValue<JObject>("BrenmoorHeroModel", out var hero)
            && Read<BrenmoorHeroModel>(hero, serializer) is { IsOnBrenmoorHeroTrack: true } model)
        {
            if (model.CurrentRosterLevel == 0) HandleBrenmoorHero(root, hero, serializer, log);
            HandleGamingTable(root, log);
            HandleCharactersOnGamingTable(root, log);
        }
        log.Info(() => "Migrated from PlayerModel 3.0.0 to 22.0.0.");
    }

    static void HandleBrenmoorHero(JObject root, JObject hero, JsonSerializer serializer, ILoggingService log)
    {
        if (!root.TryGetValue<JObject>("MainInventory", out var savedInventory)) return;
        var inventory = Read<InventoryItemCollection>(savedInventory, serializer);
        if (InventoryUtilities.GetTopCharacters(1, inventory).FirstOrDefault() is not { } best) return;
        hero["CurrentRosterLevel"] = best.Level;
        log.Info(() => $"Updated BrenmoorHeroModel.CurrentRosterLevel to {best.Level}");
    }

    static void HandleGamingTable(JObject root, ILoggingService log)
    {
        if (root.TryGetValue<JArray>("GamingTable.Slots", out var slots))
            RemoveEverywhere(slots, "Item", "Removed character from Gaming Table Slot", log);
    }

    static void HandleCharactersOnGamingTable(JObject root, ILoggingService log)
    {
        if (root.TryGetValue<JArray>("MainInventory.Entries", out var entries))
            RemoveEverywhere(entries, "IsGamingTableLevelActive", "Removed IsGamingTableLevelActive from character", log);
    }

    static void RemoveEverywhere(JArray origin, string name, string message, ILoggingService log)
    {
        foreach (var property in origin.Descendants().OfType<JProperty>().Where(property => property.Name == name).ToList())
        {
            log.Info(() => message);
            property.Remove();
        }
    }
}
