namespace Corvel.UI.Character;

/// <summary>A place that somebody has to leave for another's star: who fits, and who was chosen.</summary>
public sealed record PromotionCostViewModel(RarityCost RarityCost, CharacterDefinition TargetDefinition) : IViewModel
{
    public InventoryItem? Ingredient { get; init; }

    /// <summary>Who would be missed least, as long as nobody is chosen; none where nobody fits.</summary>
    public InventoryItem? Suggestion { get; init; }

    /// <summary>Who was chosen, or else who fits.</summary>
    public string Text { get; init; } = "";

    public bool IsFilled => Ingredient is not null;

    public bool SomebodyFits => Suggestion is not null;

    public TierAndRarity TierAndRarity => new(RarityCost.Cost, TargetDefinition.Tier);

    public FactionColor Faction => TargetDefinition.Faction;

    public bool IsSameCharacter => RarityCost.SameCharacter;

    /// <summary>None where any hero of the craft will do.</summary>
    public string? PortraitImagePath => IsSameCharacter ? TargetDefinition.PortraitImagePath : null;

    public static string Describe(RarityCost cost, CharacterDefinition target, ILocalizationProvider texts) => cost.SameCharacter
        ? texts.Get("CharacterPromotion.MakeRoom.Same", texts.Get(target.NameKey))
        : texts.Get("CharacterPromotion.MakeRoom.Any", texts.Get($"FactionColor.{target.Faction}"));
}
