/*
 * Collects the ids of everything that some record gives, then reports the clothes, shards and
 * hampers that are not among them. Clothes are also let through if a loot drop that is itself
 * given may hold them by rarity and faction. Shards and hampers must be named outright.
 */
namespace Corvel.Client.Tests.Content;

using Corvel.Model;
using Corvel.Model.Ged;

/// <summary>Is there a way to all clothes, shards and hampers? What nobody gives was drawn in vain.</summary>
sealed class UnpaidThings : IContentCheck
{
    static readonly string[] Things = [nameof(EquipmentItemDefinition), nameof(ShardItemDefinition), nameof(ResourceGeneratorItemDefinition)];

    public IEnumerable<string> FindMistakes(WrittenContent content)
    {
        // Amounts below zero are prices. What a thing costs does not count as a way to get it.
        var given = content.Items.Where(entry => entry.Item.ItemAmount > 0).Select(entry => entry.Item.DefinitionId).ToHashSet();
        var trunks = content[nameof(LootDropDefinition)].Where(trunk => given.Contains(trunk.Id) && (string?)trunk.Written["ItemType"] == nameof(ItemType.Equipment)).ToList();
        return from list in Things
               from thing in content[list]
               where !given.Contains(thing.Id) && !(thing.Read is EquipmentItemDefinition clothes && trunks.Exists(trunk => MayHold(trunk, clothes)))
               select thing.Mistake("nothing gives it", "Put it into the reward of a mission or a chest");
    }

    /// <summary>An empty list means any.</summary>
    static bool MayHold(ContentRecord trunk, EquipmentItemDefinition clothes) =>
        Allows((string?)trunk.Written["Rarity"], $"{clothes.Rarity}") && Allows((string?)trunk.Written["Faction"], $"{clothes.Faction}");

    /// <summary>
    /// Splits at commas and blanks and compares whole names with exact case, so a name does not
    /// match a longer one that contains it.
    /// </summary>
    static bool Allows(string? list, string value) => string.IsNullOrEmpty(list) || list.Split(',', ' ').Contains(value);
}
