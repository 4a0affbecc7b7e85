namespace Corvel.Engine;

/// <summary>Where long work that can be done in pieces lets the next frame come between them.</summary>
public enum Pauses
{
    /// <summary>Nobody watches: it ends in the frame in which it began, on every machine alike.</summary>
    Nowhere,

    /// <summary>Where the frame has taken long enough, as in a window.</summary>
    WhereNeeded,

    /// <summary>Between any two pieces, for whoever wants to see what can happen there.</summary>
    Everywhere,
}
