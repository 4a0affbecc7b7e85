namespace Corvel.Engine;

/// <summary>The way to the internet.</summary>
public enum Reachability { None, Carrier, LocalNetwork }
