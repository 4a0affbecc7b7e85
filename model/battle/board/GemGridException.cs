namespace Corvel.Model.Battle.Match3;

/// <summary>The gem board cannot do what was asked.</summary>
public sealed class GemGridException : Exception
{
    public GemGridException()
    {
    }

    public GemGridException(string message) : base(message)
    {
    }

    public GemGridException(string message, Exception innerException) : base(message, innerException)
    {
    }
}
