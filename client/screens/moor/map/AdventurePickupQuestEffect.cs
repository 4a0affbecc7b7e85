namespace Corvel.UI.Adventure;

using System.Numerics;

/// <summary>What somebody asks for flies from their place to the list of all quests.</summary>
public sealed class AdventurePickupQuestEffect : Component
{
    const float Duration = .6f;

    [Setting] SceneObject _flying = null!;
    [Setting] SceneObject _destination = null!;

    public async Task TriggerEffectAsync(Camera eye, Vector3 from)
    {
        if (_flying.ActiveSelf) return;
        var canvas = _flying.InParents<Canvas>()!;
        var seen = eye.WorldToScreen(from);
        _flying.SetActive(true);
        _flying.WorldPosition = canvas.ToWorld(new(seen.X, seen.Y));
        await _flying.JumpTo(_destination.WorldPosition, 2, Duration).WhenStopped();
        _flying.SetActive(false);
        _destination.PunchScale(new(.25f), Duration, swings: 3);
    }
}
