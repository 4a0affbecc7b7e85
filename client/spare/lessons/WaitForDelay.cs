namespace Corvel.Tutorial;

/// <summary>Lets some milliseconds pass, in which the player can do nothing.</summary>
public sealed class WaitForDelay : ClientCommandTutorialStep
{
    public override async Task ExecuteAsync(CancellationToken token)
    {
        var end = Time.Now + ToNumber(Param1) / 1000d;
        var waiting = base.ExecuteAsync(token);
        await AsyncUtilities.WaitForConditionAsync(() => Time.Now >= end || IsExiting, token);
        SetCommandExecuted();
        await waiting;
    }

    public override IClientCommand? FilterClientCommand(IClientCommand? command) => null;
}
