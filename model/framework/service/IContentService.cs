namespace Brox.Sdk;

/// <summary>Holds downloaded content until the session takes it over.</summary>
public interface IContentService
{
    /// <summary>None when there is nothing, or when it was taken over before.</summary>
    byte[]? GetContent(Guid transactionId);
}
