namespace Corvel.UI;

/// <summary>Which heroes the page of farewells shows.</summary>
public sealed record ScrapFilter(Tier Tier, IReadOnlySet<Rarity> Rarities);
