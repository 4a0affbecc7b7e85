namespace Corvel.UI;

/// <summary>How many stars each rarity of a tier has.</summary>
public sealed class RarityStarLayout : DataAsset
{
    public Tier Tier { get; set; }

    /// <summary>The frame that the stars fill.</summary>
    public StarLayout EmptyStarLayout { get; set; } = new();

    public List<StarLayout> RarityStarLayouts { get; set; } = [];

    public StarLayout GetLayoutForRarity(Rarity rarity) => RarityStarLayouts.Find(layout => layout.Rarity == rarity)
        ?? throw new KeyNotFoundException($"\"{Name}\" has no stars for the rarity {rarity}");
}

[SettingGroup]
public sealed class StarLayout
{
    public Rarity Rarity { get; set; }
    public int FullStars { get; set; }

    /// <summary>One more star is half there.</summary>
    public bool HalfStar { get; set; }

    public int Count => FullStars + (HalfStar ? 1 : 0);
}
