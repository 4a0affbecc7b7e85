namespace Corvel.Engine;

/// <summary>A place of a <see cref="CellGrid"/>: columns go to the right, rows upwards.</summary>
public readonly record struct Cell(int X, int Y);
