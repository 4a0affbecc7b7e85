namespace Corvel.UI;

/// <summary>One ability of a character, and when it gets better.</summary>
/// <param name="WasUnlocked">By the level that the character has just gained.</param>
/// <param name="WasUpgraded">By the level that the character has just gained.</param>
/// <param name="Level">How often it has got better, from 1; 0 while it is locked.</param>
public sealed record AbilityUnlockViewModel(
    AbilityDefinition Definition, bool WasUnlocked, bool WasUpgraded, bool IsLocked, string UnlocksAtText, int Level, int MaxLevel) : IViewModel
{
    public bool IsNews => WasUnlocked || WasUpgraded;

    /// <summary>Stands above its text.</summary>
    public string Heading { get => field ?? UnlocksAtText; init; }

    /// <summary>Its own text tells a story; these say what happens.</summary>
    public required IReadOnlyList<AbilityStateViewModel> States { get; init; }

    /// <summary>One for each level of the ability.</summary>
    public IReadOnlyList<AbilityStarViewModel> Stars { get; } = [.. Enumerable.Range(0, MaxLevel).Select(star => new AbilityStarViewModel(star < Level))];
}

public sealed record AbilityStarViewModel(bool IsReached) : IViewModel;
