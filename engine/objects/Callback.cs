namespace Corvel.Engine;

/// <summary>The callbacks of a <see cref="Component"/>. The first ones are the phases of a frame, in their order.</summary>
enum Callback
{
    FixedUpdate, Update, Animate, LateUpdate, BeforeDraw,
    Wake, Enabled, Start, ParentChanged, RectangleChanged, ParticlesStopped, AppPause, AppFocus, AppQuit, Disabled, Destroyed,
}
