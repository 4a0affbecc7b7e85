namespace Corvel.Engine;

/// <summary>A view that is made for one occasion and ends with it. <see cref="Popups"/> makes it from the template of its name.</summary>
public sealed class Popup : View
{
    public Popup() => StartScale = .9f;

    public string Name => ViewName;
}
