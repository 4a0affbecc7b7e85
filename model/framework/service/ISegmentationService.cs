namespace Brox.Sdk;

/// <summary>Sorts players into segments; the game itself asks nothing of it.</summary>
public interface ISegmentationService;
