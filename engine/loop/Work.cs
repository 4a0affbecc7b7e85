namespace Corvel.Engine;

/// <summary>What a thread does within a frame, piece by piece, for whoever wants to know why one took so long.</summary>
public static class Work
{
    /// <summary>Hears of the work of this thread; while nobody does, a piece costs a look at an empty field.</summary>
    [field: ThreadStatic]
    public static IWorkListener? Listener { get; set; }

    /// <param name="about">What is worked on. Who listens writes it out, and only when it matters.</param>
    internal static Piece Begin(WorkKind kind, object? about = null)
    {
        var listener = Listener;
        listener?.Begin(kind, about);
        return new(listener);
    }

    /// <summary>Ends with its block. No await may lie within: other work would count for it.</summary>
    internal readonly ref struct Piece(IWorkListener? listener)
    {
        public void Dispose() => listener?.End();
    }
}
