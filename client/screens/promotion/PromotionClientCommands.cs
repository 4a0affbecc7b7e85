namespace Corvel.UI.Character;

/// <summary>The chosen hero gains a star.</summary>
public sealed class PromoteCharacterClientCommand : IClientCommand;

/// <summary>Everybody who has doubles gains their stars.</summary>
public sealed class AutoPromoteCharactersClientCommand : IClientCommand;

/// <summary>Only heroes of these tiers are promoted by themselves from now on.</summary>
public sealed class SelectAutoPromotionSettingClientCommand : IClientCommand
{
    public IReadOnlyCollection<Tier>? TierFilter { get; set; }
}

public sealed class ToggleGoodTierClientCommand : IClientCommand;

public sealed class ToggleAwesomeTierClientCommand : IClientCommand;

public sealed class ToggleUltraTierClientCommand : IClientCommand;
