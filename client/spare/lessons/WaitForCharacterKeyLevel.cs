namespace Corvel.Tutorial;

/// <summary>Waits on the hero's own page until the player says yes to a level that brings more than numbers.</summary>
public sealed class WaitForCharacterKeyLevel : WaitForCharacterLevel
{
    protected override bool IsExpected(IClientCommand command) => command is ConfirmKeyLevelUpCommand { ItemReference: { } hero } && hero.Level + 1 == ToNumber(Param1);
}
