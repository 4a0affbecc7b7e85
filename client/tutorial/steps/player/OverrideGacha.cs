namespace Corvel.Tutorial;

/// <summary>Promises a hero for the next summon, unless the player has more than so many, or the promise still stands.</summary>
public sealed class OverrideGacha : PlayerStep
{
    protected override IEnumerable<IModelCommand> CreateCommands() =>
        Player.GachaModel.PeekEntireQueue().Contains(Param1) ? [] : [new TutorialGachaPullOverrideCommand(Player, Param1, StepId)];
}
