namespace Brox.Sdk;

/// <summary>The saved bytes of one of the player's models, as the device hands them to the session.</summary>
public sealed class LoadModelDescription : ILoadModelDescription
{
    public string Id { get; set; } = "";

    public ModelType Type { get; set; }

    public ArraySegment<byte> Data { get; set; }
}
