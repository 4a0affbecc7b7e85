namespace Corvel.UI;

/// <summary>One ability of a character, and when it gets better.</summary>
/// <param name="WasUnlocked">By the level that the character has just gained.</param>
/// <param name="WasUpgraded">By the level that the character has just gained.</param>
public sealed record AbilityUnlockViewModel(AbilityDefinition Definition, bool WasUnlocked, bool WasUpgraded, bool IsLocked, string UnlocksAtText) : IViewModel
{
    public bool IsNews => WasUnlocked || WasUpgraded;
}
