/*
 * Reports a failed read or write; only the constructor that takes a type name and payload fills
 * those properties, and they are null otherwise.
 */
namespace Orlend.Sdk.Serializers;

/// <summary>An object could not be written or read.</summary>
public sealed class SdkSerializerException : Exception
{
    public SdkSerializerException()
    {
    }

    public SdkSerializerException(string message) : base(message)
    {
    }

    public SdkSerializerException(string message, Exception? innerException) : base(message, innerException)
    {
    }

    public SdkSerializerException(string message, string typeName, string payload, Exception? innerException)
        : base(message, innerException)
    {
        TypeName = typeName;
        Payload = payload;
    }

    public string? TypeName { get; }

    public string? Payload { get; }

    /// <summary>
    /// Replaces the usual text, so Message and this exception's own stack trace are not printed;
    /// null values show as nothing.
    /// </summary>
    public override string ToString() =>
        $"SdkSerializerException for type {TypeName}. "
        + (InnerException is null ? "" : $"The inner exception is: {InnerException}")
        + $" The payload is: {Payload}";
}
