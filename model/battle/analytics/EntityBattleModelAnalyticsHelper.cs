/*
 * Turns equipment and active effects into single values that fit in one analytics field, and
 * records a change together with its delta.
 */
namespace Corvel.Model.Battle;

using Newtonsoft.Json;

/// <summary>What the reports of characters and enemies have in common.</summary>
static class EntityBattleModelAnalyticsHelper
{
    public static string EquipmentToJsonString(IReadOnlyList<string>? ids, IReadOnlyList<int>? levels)
    {
        // Ids and levels are paired by index, so missing or unequally long lists cannot be matched
        // and give an empty JSON array.
        if (ids is null || levels is null || ids.Count != levels.Count) return "[]";
        return JsonConvert.SerializeObject(
            ids.Select((id, index) => new EquipmentWithLevelAnalyticsView(id, levels[index])), Formatting.None);
    }

    public static int GetTemporaryEffectFlags(EntityModel entity) =>
        entity.TemporaryEffectController.ActiveEffects.Select(effect => effect.Id).AsFlag();

    /// <summary>
    /// The delta is recorded only if RecordChange returned true, and the result is true only if
    /// both calls were, which is what callers chain on.
    /// </summary>
    public static bool RecordChangeWithDelta(this Recordable recordable, string key, int oldValue, int newValue) =>
        recordable.RecordChange(key, oldValue, newValue) && recordable.RecordDelta(key, oldValue, newValue);

    public sealed record EquipmentWithLevelAnalyticsView(string DefinitionId, int Level);
}
