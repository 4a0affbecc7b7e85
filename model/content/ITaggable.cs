namespace Corvel.Model.Ged;

/// <summary>Something that rules recognise by its tags.</summary>
public interface ITaggable
{
    IReadOnlySet<string> Tags { get; }
}
