namespace Brox.Sdk;

public enum ModelType
{
    Unknown = 0,
    Primary = 1,
    Private = 2,
}

/// <summary>The saved bytes of one of the player's models.</summary>
public interface ILoadModelDescription
{
    string Id { get; }

    ModelType Type { get; }

    ArraySegment<byte> Data { get; }
}

/// <summary>The bytes to keep for a model after it was loaded.</summary>
public interface ILoadModelResult
{
    ArraySegment<byte> Data { get; }
}
