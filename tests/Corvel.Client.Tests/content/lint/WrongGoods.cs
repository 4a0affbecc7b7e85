/*
 * Sends products, rotations and sections each to the FindMistakes overload for their type, which
 * returns pairs of fault and mend that become mistakes of that record. Products and rotations must
 * name a section that exists and keep their own rules of price, limit and time. Sections form a
 * tree of at most three levels, in which goods lie only at the ends. The helpers at the bottom
 * search the content anew on each call and keep nothing.
 */
namespace Corvel.Client.Tests.Content;

using Corvel.Model.Ged.Shop;
using Corvel.Model.Shop;

/// <summary>Can everything at the market be found there, and be had in exactly one way?</summary>
sealed class WrongGoods : IContentCheck
{
    public IEnumerable<string> FindMistakes(WrittenContent content) =>
        from record in content["ShopProductDefinition"].Concat(content["ShopRotationDefinition"]).Concat(content["ShopSectionDefinition"])
        from mistake in record.Read switch
        {
            ShopProductDefinition product => FindMistakes(product, content),
            ShopRotationDefinition rotation => FindMistakes(rotation, content),
            ShopSectionDefinition section => FindMistakes(section, content),
            _ => [],
        }
        select record.Mistake(mistake.Fault, mistake.Mend);

    static IEnumerable<(string Fault, string Mend)> FindMistakes(ShopProductDefinition product, WrittenContent content)
    {
        if (!HasSection(product.ShopSectionId, content))
            yield return ($"there is no stall \"{product.ShopSectionId}\"", "Name a section that has a record");
        // The loot drop is looked for only when there is content. One priced in game currency is
        // let through, since that kind is unpacked.
        if (string.IsNullOrEmpty(product.Content)) yield return ("it holds nothing", "Write its Content");
        else if (!product.HasGameCurrencyPrice && product.Content.Contains("LootDrop{", StringComparison.Ordinal)) yield return ("nobody opens its loot drop", "Only what is priced in game currency is unpacked");
        if (product.IsFree && !product.HasPurchaseLimit)
            yield return ("it is free without end", "Give it a PurchaseLimit");
        if (product.RecurringType == ProductRecurringType.Custom)
            yield return ("no market day sells it anew", "Make it Daily, Weekly or Monthly");
        // Each of the three is needed: an offer without a rule, without a duration or without a
        // limit is reported, once for all that is missing.
        if (product.ShopSectionId == ShopAvailability.SituationalOfferSectionId && (product.DurationInMinutes == 0 || !product.HasPurchaseLimit || string.IsNullOrEmpty(product.RuleId)))
            yield return ("an offer needs an occasion, a time and a limit", "Write RuleId, DurationInMinutes and PurchaseLimit");
    }

    static IEnumerable<(string Fault, string Mend)> FindMistakes(ShopRotationDefinition rotation, WrittenContent content)
    {
        if (!HasSection(rotation.ShopSectionId, content))
            yield return ($"there is no stall \"{rotation.ShopSectionId}\"", "Name a section that has a record");
        // Zero counts as not written, and a rotation must end after it starts.
        if (rotation.StartDate == 0 || rotation.EndDate <= rotation.StartDate)
            yield return ("it never takes place", "Write StartDate and EndDate");
        // The neighbour is the rotation in the same section with the nearest later start. The last
        // one has none and passes.
        var next = content["ShopRotationDefinition"].Select(other => (ShopRotationDefinition)other.Read)
            .Where(other => other.ShopSectionId == rotation.ShopSectionId && other.StartDate > rotation.StartDate).MinBy(other => other.StartDate);
        // Both dates are inclusive: if one ends at 999, the next must start at 1000. A gap and an
        // overlap are both reported.
        if (next is not null && next.StartDate != rotation.EndDate + 1)
            yield return ($"{next.Id} does not follow at once", "One ends a millisecond before the next begins");
    }

    static IEnumerable<(string Fault, string Mend)> FindMistakes(ShopSectionDefinition section, WrittenContent content)
    {
        var texts = ShippedContent.GetTexts(content.Game);
        // A section without a parent is a root. It may hold no goods itself, except the one for
        // situational offers, and the rules below for stalls do not apply to it.
        if (string.IsNullOrEmpty(section.ParentId))
        {
            if (section.Id != ShopAvailability.SituationalOfferSectionId && Holds(section.Id, content))
                yield return ("goods lie outside the stalls", "Put them into a section below it");
            yield break;
        }
        // Goods are products or rotations that name this section; stalls are sections that name it
        // as their parent.
        var (hasGoods, hasStalls) = (Holds(section.Id, content), content["ShopSectionDefinition"].Any(other => ((ShopSectionDefinition)other.Read).ParentId == section.Id));
        // The parent must exist, and its own parent, if there is one, must be a root. Root, lane,
        // stall is allowed; a fourth level is not. A parent that points to nothing is reported at
        // its own record, not here.
        if (FindSection(section.ParentId, content) is not { } parent || FindSection(parent.ParentId, content) is { ParentId: not (null or "") })
            yield return ($"nobody finds the way to \"{section.ParentId}\"", "A stall stands below a root, or in a lane below one");
        if (hasGoods && hasStalls)
            yield return ("goods lie in the way between its stalls", "Put them onto one of them");
        // A lane has stalls and no goods, a stall has goods and no stalls; a section with neither
        // is reported.
        if (!hasGoods && !hasStalls) yield return ("it is always empty", "Put something there, or leave it out");
        foreach (var key in new[] { $"ShopSection.Name.{section.Id}", $"ShopSection.Text.{section.Id}" })
            if (!texts.ContainsKey(key))
                yield return ($"its text \"{key}\" is not written", "Add it to JsonLocalizationData/en-US");
    }

    /// <summary>
    /// Null for an id that no section has, which is how the search above sees that it has reached
    /// the top.
    /// </summary>
    static ShopSectionDefinition? FindSection(string? id, WrittenContent content) =>
        (ShopSectionDefinition?)content["ShopSectionDefinition"].FirstOrDefault(section => section.Id == id)?.Read;

    static bool HasSection(string? id, WrittenContent content) => content["ShopSectionDefinition"].Any(section => section.Id == id);

    /// <summary>
    /// A rotation fills a section just as a product does, so a stall with nothing but rotations is
    /// not empty.
    /// </summary>
    static bool Holds(string sectionId, WrittenContent content) =>
        content["ShopProductDefinition"].Any(product => ((ShopProductDefinition)product.Read).ShopSectionId == sectionId)
        || content["ShopRotationDefinition"].Any(rotation => ((ShopRotationDefinition)rotation.Read).ShopSectionId == sectionId);
}
