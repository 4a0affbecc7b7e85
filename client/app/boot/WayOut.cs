namespace Corvel;

using System.Numerics;

/// <summary>
/// Marks a button as the way out of its screen or popup: Escape, and the back button of the device, press it as a finger
/// would. Popups that want an answer have none.
/// </summary>
public sealed class WayOut : Component
{
    /// <summary>How far from its edges a button is touched.</summary>
    const float Inset = 12;

    /// <summary>Presses the one that lies on top, unless no finger could. What a battle explains closes first.</summary>
    public static void Take()
    {
        var ways = World.FindAll<WayOut>();
        var popup = ways.Find(way => way.Owner.InParents<Popup>() is not null && way.CanBeTouched);
        if (popup is null && World.Find<HUD>()?.TryBlockStateHudClick() == true) return;
        (popup ?? ways.Find(way => way.CanBeTouched))?.Button?.Click();
    }

    Button? Button => Owner.InParents<Button>();

    /// <summary>Much of a shade lies under the paper of its popup: one free corner is enough.</summary>
    bool CanBeTouched
    {
        get
        {
            if (Button is not { CanAnswer: true } button || button.Owner.Get<Rectangle>() is not { } rectangle || button.Owner.InParents<Canvas>() is not { } canvas)
                return false;
            Span<Vector3> corners = stackalloc Vector3[4];
            rectangle.GetWorldCorners(corners);
            var (low, high) = (canvas.ToScreen(corners[0]), canvas.ToScreen(corners[2]));
            (low, high) = (Vector2.Max(low, default) + new Vector2(Inset), Vector2.Min(high, new(Screen.Width, Stage.Current.Height)) - new Vector2(Inset));
            return IsFree((low + high) / 2) || IsFree(low) || IsFree(high) || IsFree(new(low.X, high.Y)) || IsFree(new(high.X, low.Y));

            bool IsFree(Vector2 point) => Input.HitsAt(point) is [var top, ..] && top.Owner.InParents<Button>() == button;
        }
    }
}
