namespace Orlend.Sdk.ModelFramework;

/// <summary>A saved object under which other models are stored, and which therefore counts their ids.</summary>
public interface INestedModelContainer
{
    /// <summary>The last ref id that the container's store handed out.</summary>
    long RunningRefId { get; set; }
}
