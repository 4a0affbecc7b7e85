namespace Corvel.Engine;

/// <summary>A named position of the mixer's faders, in decibels by group name.</summary>
public sealed record AudioSnapshot(string Name, IReadOnlyDictionary<string, float> Volumes);
