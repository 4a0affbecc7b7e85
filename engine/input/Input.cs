namespace Corvel.Engine;

using System.Numerics;

/// <summary>What the player does with fingers, mouse and keys in this frame.</summary>
public static class Input
{
    public static IReadOnlyList<Touch> Touches => Pointers.Current.Touches;

    /// <summary>Where the mouse is, also while no button is down.</summary>
    public static Vector2 MousePosition => Pointers.Current.Hover;

    /// <summary>Turns of the wheel since the last frame; away from the player counts as positive.</summary>
    public static float Wheel => Pointers.Current.Wheel;

    public static bool WentDown(Key key)
    {
        foreach (var press in Pointers.Current.Presses)
            if (press.Key == key) return true;
        return false;
    }

    public static bool WentUp(Key key) => Pointers.Current.Releases.Contains(key);

    /// <summary>This finger touches the interface and not the world behind it.</summary>
    public static bool IsOverInterface(int fingerId = 0) => Pointers.Current.IsOverInterface(fingerId);

    /// <summary>How far a finger may slip before a touch becomes a drag, in units of the screen.</summary>
    public static float DragThreshold
    {
        get => Pointers.Current.DragThreshold;
        set => Pointers.Current.DragThreshold = value;
    }

    /// <summary>The field that takes what is typed.</summary>
    public static InputField? Focus
    {
        get => Pointers.Current.Focus;
        set => Pointers.Current.SetFocus(value);
    }

    /// <summary>The graphics under a point of the screen, topmost first.</summary>
    public static List<Graphic> HitsAt(Vector2 point)
    {
        var hits = new List<Graphic>();
        Pointers.CollectHits(point, hits);
        return hits;
    }
}
