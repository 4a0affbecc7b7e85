namespace Corvel.Model.Ged.Ability;

public static class SlotIdExtensions
{
    /// <summary>The level at which the ability in the slot has to begin; -1 for reactive ones, which may come later.</summary>
    public static int MinimumAbilityLevelRequirement(this SlotId slot) => slot switch
    {
        SlotId.Basic or SlotId.Activated => 1,
        >= SlotId.Reactive1 and <= SlotId.Reactive10 => -1,
        _ => throw new InvalidOperationException(),
    };

    public static bool HasMinimumAbilityLevelRequirement(this SlotId slot) => slot.MinimumAbilityLevelRequirement() > 0;
}
