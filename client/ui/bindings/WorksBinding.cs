namespace Corvel.UI;

/// <summary>
/// Turns its button grey while what it does cannot be done yet. It goes on taking touches: they say why, with a text of its own
/// or by whoever handles the command.
/// </summary>
public sealed class WorksBinding : SwitchBinding, ITouchGuard
{
    bool _works = true;

    [Inject] ILocalizationProvider _texts = null!;
    [Inject(optional: true)] NotificationBehaviour? _toast = null;

    /// <summary>The key of the text that says what is missing; none: the command is sent, and its handler says it.</summary>
    public string Why { get; set; } = "";

    public bool AllowsTouch()
    {
        if (_works || Why.Length == 0) return true;
        _toast?.Show(_texts.Get(Why));
        return false;
    }

    /// <summary>There may be several reasons.</summary>
    protected override void Switch(bool on)
    {
        _works = on;
        this.GetRequired<Button>().LooksOff = Owner.GetAll<WorksBinding>().Any(binding => !binding._works);
    }
}
