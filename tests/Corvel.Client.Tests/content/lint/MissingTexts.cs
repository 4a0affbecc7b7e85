/*
 * Works out which text keys each record needs and reports those that the shipped texts lack.
 * FindKeys chooses by type: items have keys made from their type and id, while other records name
 * theirs in properties that s_key recognises.
 */
namespace Corvel.Client.Tests.Content;

using System.Text.RegularExpressions;

/// <summary>Does every key have its English text?</summary>
sealed class MissingTexts : IContentCheck
{
    /// <summary>
    /// A name beginning with ^ must be the whole property name, the others only its end:
    /// TitleLocalizationKey and NameKey match, ShortNameKey does not.
    /// </summary>
    static readonly Regex s_key = new(
        "(Locali[sz]ation(Id|Key)|Locali[sz]edKey|^NameKey|^DescriptionKey|^RosterNameKey|^VariantNameKey|^SlotKey|^HowToUnlock)$", RegexOptions.CultureInvariant);

    public IEnumerable<string> FindMistakes(WrittenContent content)
    {
        var texts = ShippedContent.GetTexts(content.Game);
        return from record in content.Records
               from key in FindKeys(record.Read)
               where !texts.ContainsKey(key)
               select record.Mistake($"its text \"{key}\" is not written", "Add it to JsonLocalizationData/en-US");
    }

    /// <summary>
    /// The item types with no WrittenKeys beside them are judged by their composed keys alone; a
    /// character needs both kinds. A type without a case of its own falls through to its written
    /// keys.
    /// </summary>
    static IEnumerable<string> FindKeys(IGameDataEntry record) => record switch
    {
        CurrencyDefinition => ItemKeys(ItemType.Currency, record.Id),
        ShardItemDefinition => ItemKeys(ItemType.Shard, record.Id),
        ResourceGeneratorItemDefinition => ItemKeys(ItemType.ResourceGenerator, record.Id),
        LootDropDefinition => ItemKeys(ItemType.LootDrop, record.Id),
        EquipmentItemDefinition clothes => ItemKeys(ItemType.Equipment, clothes.LocalizationId!),
        CharacterDefinition => [.. ItemKeys(ItemType.Character, record.Id), .. WrittenKeys(record)],
        // Only the last mission of a chapter has something to say at its end.
        StoryMissionDefinition mission => mission.MissionType == "Final" ? [mission.FinalMissionLocalizationId] : [],
        _ => WrittenKeys(record),
    };

    /// <summary>
    /// A shard with the id "x" needs Item.Shard.Name.x and Item.Shard.Description.x.
    /// </summary>
    static string[] ItemKeys(ItemType type, string id) => [$"Item.{type}.Name.{id}", $"Item.{type}.Description.{id}"];

    /// <summary>
    /// An empty key is passed over, so a text that a record does not name is no mistake.
    /// </summary>
    static IEnumerable<string> WrittenKeys(IGameDataEntry record) =>
        from member in record.GetType().GetProperties()
        where member.PropertyType == typeof(string) && s_key.IsMatch(member.Name)
        let key = (string?)member.GetValue(record)
        where !string.IsNullOrEmpty(key)
        select key;
}
