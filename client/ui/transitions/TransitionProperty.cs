namespace Corvel.UI;

public delegate void TransitionTrackerDelegate();

/// <summary>What a screen wants to do when a certain change of states happens.</summary>
/// <param name="FramesDelay">0: in the next frame.</param>
/// <param name="IsAutoDestroy">Only once.</param>
sealed record TransitionProperty(TransitionTrackerDelegate TransitionEvent, int FramesDelay, Component Screen, bool IsAutoDestroy);
