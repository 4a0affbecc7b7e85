namespace Corvel.Engine;

/// <summary>Tells rows, columns and fitters how much room it wants. Axis 0 is the width, 1 the height; below zero: no opinion.</summary>
public interface ILayoutSize
{
    float Min(int axis) => -1;

    float Preferred(int axis) => -1;

    /// <summary>Its share of the room that is left over.</summary>
    float Flexible(int axis) => -1;

    /// <summary>Of several on one object the highest is heard.</summary>
    int LayoutPriority => 0;
}
