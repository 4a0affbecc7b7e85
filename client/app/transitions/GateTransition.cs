namespace Corvel;

/// <summary>The player steps through the gate: its light grows out of it until nothing else is seen, and gives way to what lies behind.</summary>
public sealed class GateTransition : DefaultStateTransition
{
    /// <summary>Where the gate stands in the town, as parts of the screen from its upper left corner.</summary>
    const float X = .5f, Y = .26f;

    readonly Transition _light = new ImageMaskTransition { Duration = .4f, BackgroundColor = new(.27f, .29f, .65f), MaskTexture = DrawRings() };

    [Inject] TransitionManager _transitionManager = null!;

    /// <summary>Who comes from a fight only passes by, on the way to its results.</summary>
    public override Task PrepareAsync(IApplicationState newState, CancellationToken cancellationToken) =>
        _transitionManager.GetCurrentTransitionFinalStateId() is { Length: > 0 } end && end != newState.Id
            ? Task.CompletedTask
            : _transitionManager.InitializeTransitionAsync(null, null, _light, screenshot: true);

    public override Task EnterTransitionAsync(object? presentation, CancellationToken cancellationToken) =>
        _transitionManager.StartTransitionAsync(null, null, screenshot: false);

    /// <summary>Round like the gate: dark in its middle, where the light begins, and bright at the far corners.</summary>
    static Texture DrawRings()
    {
        const int width = 108, height = 192;
        return new("Gate", width, height, static (x, y) =>
        {
            var away = MathF.Sqrt(MathF.Pow(x - width * X, 2) + MathF.Pow(y - height * Y, 2)) / (height * (1 - Y) * 1.1f);
            return new(away, away, away);
        });
    }
}
