namespace Corvel.Engine;

using System.Xml;

/// <summary>Collects what is wrong in one template.</summary>
sealed class TemplateErrors(string file)
{
    readonly List<TemplateError> errors = [];

    public string File => file;

    public bool Any => errors.Count > 0;

    public void Add(int line, string message) => errors.Add(new(file, line, message));

    public void Add(IXmlLineInfo place, string message) => Add(place.LineNumber, message);

    /// <summary>Adds a message for a place where nothing else went wrong before.</summary>
    public void AddUnlessFailed(IXmlLineInfo place, string message)
    {
        if (errors.Count == 0 || errors[^1].Line != place.LineNumber) Add(place, message);
    }

    /// <summary>Gives the result, or none and an error at this place when it fails.</summary>
    public T? Try<T>(IXmlLineInfo place, Func<T> read)
    {
        try
        {
            return read();
        }
        catch (Exception exception)
        {
            Add(place, exception.Message);
            return default;
        }
    }

    public void ThrowIfAny()
    {
        if (Any) throw new TemplateException([.. errors.OrderBy(error => error.Line)]);
    }
}
