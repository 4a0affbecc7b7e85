namespace Corvel.Battle;

/// <summary>Lets the battle's camera draw a canvas of another scene.</summary>
public sealed class UISceneSetup : Component
{
    [Setting] Canvas? _mainCanvas;

    protected override void OnStart()
    {
        if (World.FindAll<OrthoCameraScaler>() is [var scaler, ..]) _mainCanvas?.WorldCamera = scaler.Camera;
    }
}
