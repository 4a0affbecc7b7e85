namespace Corvel.Engine;

/// <summary>Hears what a thread begins and ends. Pieces lie within each other: an end is that of the latest begin.</summary>
public interface IWorkListener
{
    /// <param name="about">A picture, a template, a component, awaited code; its own text names it.</param>
    void Begin(WorkKind kind, object? about);

    void End();
}
