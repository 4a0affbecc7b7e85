/*
 * Fills the place of an object's view with record methods that write nothing, and is marked
 * expired as soon as it is built.
 */
namespace Corvel.Model;

/// <summary>The view of an object that keeps silent for one command.</summary>
public sealed class EmptyAnalytics<T> : Analyzable<T> where T : notnull
{
    readonly int _refId;

    /// <summary>
    /// T need not have a ref id, so the one for the hash is passed in.
    /// </summary>
    public EmptyAnalytics(T model, int refId) : base(model)
    {
        _refId = refId;
        SetExpired();
    }

    protected override T GetCopy(T actual) => actual;

    protected override void RecordSnapshot()
    {
    }

    protected override void RecordChange()
    {
    }

    protected override bool HasObject(T other) => EqualityComparer<T>.Default.Equals(actual, other);

    protected override int HashCode() => _refId;
}
