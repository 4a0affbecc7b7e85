/*
 * Reads the strings of the written records that look like item lists, and reports items that do
 * not exist, have the wrong sign or cost a currency whose source no text tells. The public
 * FindMistakes picks those strings, lets IsCost decide whether they take or give, and turns the
 * pairs of fault and mend from the private overload into mistakes of the record.
 * FindThingsInFirstPurse adds a check of its own for a single config record.
 */
namespace Corvel.Client.Tests.Content;

using System.Text.RegularExpressions;
using Newtonsoft.Json.Linq;

/// <summary>Do rewards and costs consist of items that exist, the former added and the latter taken, and does the player learn where to find what is taken?</summary>
sealed partial class WrongItems : IContentCheck
{
    /// <summary>
    /// Matched against a name, not a value. "UpgradeCostA" fits because Cost, with an A or B at
    /// most, ends it; "CostTable" does not; Price may stand anywhere.
    /// </summary>
    static readonly Regex s_cost = new("Cost[AB]?$|Price|^BaseCost$", RegexOptions.CultureInvariant);

    public IEnumerable<string> FindMistakes(WrittenContent content)
    {
        var texts = ShippedContent.GetTexts(content.Game);
        var mistakes = from record in content.Records
                       from text in record.Written.Descendants().OfType<JValue>()
                       where text.Type == JTokenType.String && ItemText().IsMatch((string)text!)
                       from mistake in FindMistakes(content.Game, texts, (string)text!, IsCost(record, text))
                       select record.Mistake($"{text.Path} {mistake.Fault}", mistake.Mend);
        return mistakes.Concat(FindThingsInFirstPurse(content));
    }

    /// <summary>What is in it has no id before the next start, and nothing but a currency can be used without one.</summary>
    static IEnumerable<string> FindThingsInFirstPurse(WrittenContent content) =>
        from record in content["ConfigDefinition"]
        where record.Id == InitializePlayerCommand.StartingInventoryConfigId
        from item in InventoryParser.ParseToItemDefinitions(((ConfigDefinition)record.Read).StringValue!, allowProperties: false)
        where item.ItemType != ItemType.Currency
        select record.Mistake($"nobody could use the {item.DefinitionId} in it", "Begin with currencies alone, and give the rest as a gift");

    static IEnumerable<(string Fault, string Mend)> FindMistakes(
        Orlend.Sdk.ModelFramework.IContentManager game, IReadOnlyDictionary<string, string> texts, string text, bool isCost)
    {
        // Without items there is nothing more to check, so a text that cannot be read gives this
        // one mistake and ends.
        if (!InventoryParser.TryParseToItemDefinitions(text, out var items, allowProperties: true))
        {
            yield return ($"cannot be read: {text}", "Write it like Currency{Coins(100)};Character{Hero_Ada(1)}");
            yield break;
        }
        foreach (var item in items)
        {
            // The id is checked first, so the type is only asked for ids that exist.
            if (!game.ItemIdExists(item.DefinitionId) || game.GetItemTypeWithDefinitionId(item.DefinitionId) != item.ItemType)
                yield return ($"names {item.ItemType} \"{item.DefinitionId}\", which does not exist", "Write its record, or name another");
            // Reads as (amount < 0) != isCost: a cost of 100 and a reward of -5 are both mistakes.
            // Zero is not negative, so it passes as a reward but not as a cost.
            if (item.ItemAmount < 0 != isCost)
                yield return ($"has {item.ItemAmount} {item.DefinitionId}", isCost ? "A cost is negative: as it stands, it pays the player" : "A reward is positive: as it stands, it takes from the player");
            if (isCost && item.ItemType == ItemType.Currency && !texts.ContainsKey($"Item.Source.{item.DefinitionId}"))
                yield return ($"asks for {item.DefinitionId}, and nobody tells where it comes from", $"Write the text Item.Source.{item.DefinitionId}");
        }
    }

    /// <summary>
    /// Config records are told apart by their id, all others by the property that holds the text.
    /// That text must be the direct value of a property, or the cast throws.
    /// </summary>
    static bool IsCost(ContentRecord record, JValue text) =>
        s_cost.IsMatch(record.List == "ConfigDefinition" ? record.Id : ((JProperty)text.Parent!).Name);

    [GeneratedRegex(@"^[A-Z][A-Za-z]+\{.*\}$")]
    private static partial Regex ItemText();
}
