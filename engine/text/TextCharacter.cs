namespace Corvel.Engine;

using System.Numerics;

/// <summary>One sign of a laid-out text: blanks are not visible. Its four corners stand in a part of the mesh, from <see cref="FirstVertex"/> on.</summary>
public readonly record struct TextCharacter(char Sign, bool IsVisible, int Part, int FirstVertex);

/// <summary>The corners of all signs that one font draws: lower left, upper left, upper right, lower right of each.</summary>
public sealed class TextMeshPart
{
    internal readonly List<int> Glyphs = [];

    public Vector3[] Vertices { get; internal set; } = [];

    public Color32[] Colors { get; internal set; } = [];

    internal Vector3[] Original { get; set; } = [];
}
