namespace Corvel.Battle;

/// <summary>A hero of the battle team uses the ability that is charged.</summary>
public readonly record struct ExecuteCharacterAbilityClientCommand : IClientCommand
{
    public ExecuteCharacterAbilityClientCommand(int characterIndex, ManualTargetSelection selectedTargets)
    {
        if (characterIndex < 0)
            throw new ArgumentException($"{nameof(characterIndex)} {characterIndex} can't be negative. ");
        (CharacterIndex, SelectedTargets) = (characterIndex, selectedTargets);
    }

    /// <summary>The place in the battle team.</summary>
    public int CharacterIndex { get; }

    public ManualTargetSelection SelectedTargets { get; }
}
