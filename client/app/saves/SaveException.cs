namespace Corvel;

/// <summary>There is a save, and the game cannot go on from it. Nothing has been changed.</summary>
public sealed class SaveException(SaveProblem problem, Exception? reason) : Exception($"The game cannot go on from its save: {problem}", reason)
{
    public SaveProblem Problem => problem;
}

public enum SaveProblem
{
    /// <summary>The save is damaged, and so is every copy.</summary>
    Unreadable,

    /// <summary>A newer version of the game has written it.</summary>
    Newer,

    /// <summary>The save is damaged, and the disk does not let a good copy take its place.</summary>
    Stuck,

    /// <summary>The player wants to begin anew, and the disk does not let go of the old files.</summary>
    Immovable,
}
