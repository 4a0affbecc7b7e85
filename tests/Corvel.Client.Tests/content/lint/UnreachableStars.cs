namespace Corvel.Client.Tests.Content;

using System.Xml.Linq;

/// <summary>Does the row of stars that a hero can still reach end where the tier ends?</summary>
sealed class UnreachableStars : IContentCheck
{
    public IEnumerable<string> FindMistakes(WrittenContent content) =>
        from record in content[nameof(CharacterTierDefinition)]
        let tier = (CharacterTierDefinition)record.Read
        let file = Path.Combine("assets", "ui", "stars", $"{tier.Tier}.xml")
        let layout = XDocument.Load(Path.Combine(AppContext.BaseDirectory, file)).Root!
        // Medals follow on the last star.
        let highest = tier.MaxRarity < Rarity.Ultra ? tier.MaxRarity : Rarity.RadPlus
        let reached = CountStars(layout.Descendants("Item").Single(item => (string?)item.Attribute("rarity") == $"{highest}"))
        let promised = CountStars(layout.Element("EmptyStarLayout")!)
        where promised != reached
        select record.Mistake($"its heroes reach {reached} stars and see {promised} before them", $"Change the EmptyStarLayout in {file}");

    static double CountStars(XElement layout) => (int)layout.Attribute("fullStars")! + ((bool?)layout.Attribute("halfStar") == true ? .5 : 0);
}
