namespace Corvel.Model.Battle.Match3.Generic;

/// <summary>One tile moved from cell to cell.</summary>
public readonly record struct TileShift<T>(GridIndex From, GridIndex To, T TileModel);
