namespace Corvel.UI.Adventure;

/// <summary>Moves what a puzzle is made of: a part that points another way in each state, or the whole thing.</summary>
public sealed class PuzzleNodeAnimation : Component
{
    const float Duration = .6f;
    const float Dimmed = .62f;

    /// <summary>The name of the part that turns; none: the thing only bulges.</summary>
    [Setting] string _pointer = "";

    /// <summary>In degrees, one for each state.</summary>
    [Setting] List<float> _angles = [];

    /// <summary>What is seen around it when it moves, and heard.</summary>
    public VfxController? Effect { get; set; }

    public string Sound { get; set; } = "SFX_Lever";

    public void ShowState(int state) => FindPointer()?.LocalAngle = AngleOf(state);

    public void ShowInteractability(bool interactable)
    {
        if (Owner.InChildren<Figure>(includeInactive: true) is { } figure) figure.Color = ColorOf(interactable);
    }

    public async Task AnimateToStateAsync(int state)
    {
        if (FindPointer() is { } pointer) await Tweens.Value(() => pointer.LocalAngle, angle => pointer.LocalAngle = angle, AngleOf(state), Duration).WhenStopped();
        else await Owner.PunchScale(new(.12f), Duration, swings: 2).WhenStopped();
    }

    /// <summary>Light falls on what can be used now, and leaves what cannot.</summary>
    public async Task AnimateInteractabilityChangeAsync(bool interactable)
    {
        if (Owner.InChildren<Figure>(includeInactive: true) is not { } figure) return;
        await Tweens.Value(() => figure.Color, color => figure.Color = color, ColorOf(interactable), Duration).WhenStopped();
    }

    static Color ColorOf(bool interactable) => interactable ? Color.White : new(Dimmed, Dimmed, Dimmed);

    float AngleOf(int state) => _angles.Count > 0 ? _angles[state % _angles.Count] : 0;

    SceneObject? FindPointer() => _pointer.Length == 0 ? null : Find(Owner);

    SceneObject? Find(SceneObject place) => place.Name == _pointer ? place : place.Children.Select(Find).FirstOrDefault(static found => found is not null);
}
