namespace Corvel.Tutorial;

/// <summary>Lets some milliseconds pass, in which the player can do nothing. A halted fight, too, lets them pass.</summary>
public sealed class WaitForDelay : ClientCommandTutorialStep
{
    double _end;

    protected override bool IsPast => Time.UnscaledNow >= _end;

    public override Task ExecuteAsync(CancellationToken token)
    {
        _end = Time.UnscaledNow + ToNumber(Param1) / 1000d;
        return base.ExecuteAsync(token);
    }

    public override IClientCommand? FilterClientCommand(IClientCommand? command) => null;
}
