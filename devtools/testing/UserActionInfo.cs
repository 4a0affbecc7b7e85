namespace Corvel.DevTools;

using System.Numerics;

/// <summary>A command that a screen offers, and whether a finger could send it.</summary>
public sealed class UserActionInfo(IClientCommand command, CommandContext context)
{
    bool? _availableThroughUi;

    public IClientCommand Command => command;

    public CommandContext Context => context;

    /// <summary>Looked up once: screens do not change while somebody chooses.</summary>
    public bool IsAvailableThroughUi => _availableThroughUi ??= IsWithinReach(context);

    /// <summary>Contexts of a class of their own know themselves what can be done; others have a button or a slider, or need none.</summary>
    public static bool IsWithinReach(CommandContext context) =>
        context.GetType() != typeof(CommandContext) || FindTouched(context) is not { } touched || IsTopmost(touched);

    /// <summary>A touch in the middle of the area would meet the area, or something on it.</summary>
    public static bool IsTopmost(Component area)
    {
        if (area.Owner.Get<Rectangle>() is not { } rectangle || area.Owner.InParents<Canvas>() is not { } canvas)
            return false;
        Span<Vector3> corners = stackalloc Vector3[4];
        rectangle.GetWorldCorners(corners);
        var middle = canvas.ToScreen((corners[0] + corners[1] + corners[2] + corners[3]) / 4);
        if (Input.HitsAt(middle) is not [var top, ..]) return false;
        for (var place = top.Owner; place is not null; place = place.Parent)
            if (place == area.Owner) return true;
        return false;
    }

    static Component? FindTouched(CommandContext context) => context.Owner.InChildren<ButtonBinding>() ?? (Component?)context.Owner.InChildren<Slider>();
}
