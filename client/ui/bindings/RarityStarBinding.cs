namespace Corvel.UI;

/// <summary>Shows a rarity as a row of stars; the highest ones have a row of their own.</summary>
public sealed class RarityStarBinding : BindingBase
{
    const Rarity MaxRarity = Rarity.UltraPlus4;

    [Inject] ICharacterUpgradeProvider _characterUpgradeProvider = null!;

    public RarityStarLayout? CoolRarityStarLayout { get; set; }
    public RarityStarLayout? AwesomeRarityStarLayout { get; set; }
    public RarityStarLayout? MegaRarityStarLayout { get; set; }

    /// <summary>More are copied from the first one.</summary>
    public List<RarityStarToggle> RarityStars { get; set; } = [];

    /// <summary>Shows what can still be reached.</summary>
    public bool DisplayEmptyStars { get; set; } = true;

    /// <summary>Stands in the row for the highest rarities.</summary>
    public SceneObject? UltraStarTemplate { get; set; }

    public override IReadOnlyList<Type> ExpectedTypes { get; } =
        [typeof(InventoryItem), typeof(CharacterDefinition), typeof(Rarity), typeof(TierAndRarity), typeof(ICharacterCardViewModel)];

    SceneObject StarContainer => RarityStars is [var first, ..]
        ? first.Owner.Parent!
        : throw new InvalidOperationException("There should be at least one existing star object _rarityStars collection");

    SceneObject UltraStarContainer => UltraStarTemplate!.Parent!;

    public override void Bind()
    {
        switch (GetValueFromDataContext())
        {
            case ICharacterCardViewModel card: Display(card.Tier, card.Rarity); break;
            case InventoryItem item: DisplayRarityForTier(item.Tier == Tier.None ? Tier.Mega : item.Tier, item.Rarity, item.IsMaxRarity); break;
            case CharacterDefinition definition: Display(definition.Tier, _characterUpgradeProvider.GetMaxRarity(definition.Tier)); break;
            case Rarity rarity: Display(Tier.Mega, rarity); break;
            case TierAndRarity pair: Display(pair.Tier, pair.Rarity); break;
            default: HideStars(); break;
        }
    }

    /// <param name="isMax">The character cannot rise any further.</param>
    public void DisplayRarityForTier(Tier tier, Rarity rarity, bool isMax)
    {
        var isUltra = tier != Tier.None && rarity >= Rarity.Ultra;
        UltraStarContainer.SetActive(isUltra);
        if (isUltra) DisplayUltraStars(rarity);
        if (isUltra || tier == Tier.None || rarity == Rarity.None) HideStars();
        else DisplayStars(LayoutOf(tier), rarity, isMax);
    }

    void Display(Tier tier, Rarity rarity) => DisplayRarityForTier(tier, rarity, tier != Tier.None && rarity == _characterUpgradeProvider.GetMaxRarity(tier));

    void DisplayStars(RarityStarLayout layout, Rarity rarity, bool isMax)
    {
        StarContainer.SetActive(true);
        var (frame, stars) = (layout.EmptyStarLayout, layout.GetLayoutForRarity(rarity));
        var count = DisplayEmptyStars ? frame.Count : stars.Count;
        while (RarityStars.Count < count) RarityStars.Add(RarityStars[0].Owner.Copy(StarContainer).Get<RarityStarToggle>()!);
        var half = isMax || !DisplayEmptyStars ? RarityStarState.FullHalfLast : RarityStarState.FullHalf;
        for (var i = 0; i < RarityStars.Count; i++)
        {
            RarityStars[i].Owner.SetActive(i < count);
            if (i >= count) continue;
            RarityStars[i].SetState(
                i < stars.FullStars ? RarityStarState.Full
                : i < stars.Count ? half
                : i < frame.FullStars ? RarityStarState.Empty
                : RarityStarState.EmptyHalf);
        }
    }

    void DisplayUltraStars(Rarity rarity)
    {
        while (UltraStarContainer.Children.Count <= MaxRarity - Rarity.Ultra) UltraStarTemplate!.Copy(UltraStarContainer);
        for (var i = 0; i < UltraStarContainer.Children.Count; i++) UltraStarContainer.Children[i].SetActive(i <= rarity - Rarity.Ultra);
    }

    /// <summary>The object of the binding itself stays, so that it can bind again.</summary>
    void HideStars()
    {
        if (StarContainer != Owner) StarContainer.SetActive(false);
        else
            foreach (var star in RarityStars) star.SetState(RarityStarState.Invisible);
    }

    RarityStarLayout LayoutOf(Tier tier) => tier switch
    {
        Tier.Cool => CoolRarityStarLayout,
        Tier.Awesome => AwesomeRarityStarLayout,
        _ => MegaRarityStarLayout,
    } ?? throw new InvalidOperationException($"{this.GetFullPathInHierarchy()} has no stars for the tier {tier}");
}
