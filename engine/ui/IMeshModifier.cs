namespace Corvel.Engine;

/// <summary>A component that rewrites the triangles of the graphic beside it each time they are made anew.</summary>
public interface IMeshModifier
{
    bool IsActiveAndEnabled { get; }

    void ModifyMesh(Mesh mesh);
}
