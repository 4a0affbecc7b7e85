namespace Orlend.Sdk.ModelFramework;

/// <summary>
/// The base of the analytics views. A view keeps a copy of the fields it watches, reports all of them the first time and
/// only the differences afterwards. Two views of the same object count as one.
/// </summary>
public abstract class Analyzable<TActual, TDataStore> : IEmitsRecords
    where TActual : notnull
{
    protected readonly TActual actual;
    protected TDataStore copy;
    protected readonly Recordable recordable = new();

    public bool HardRecord { get; set; } = true;

    public bool Expired { get; private set; }

    protected Type? CurrentCommandType { get; private set; }

    protected Analyzable(TActual o)
    {
        if (EqualityComparer<TActual>.Default.Equals(o, default))
            throw new ArgumentException("Cannot instantiate with a default value.");
        actual = o;
        copy = GetCopy(o);
    }

    public virtual void SetCommandType(Type type) => CurrentCommandType = type;

    public virtual void RecordProperties(Recordable? properties) => recordable.RecordFields(properties);

    public virtual Recordable GetRecordable()
    {
        if (DoRecord(actual))
        {
            if (HardRecord)
                RecordSnapshot();
            else
                RecordChange();
            SaveState();
        }
        return recordable;
    }

    public virtual void SetExpired() => Expired = true;

    public override bool Equals(object? obj) =>
        obj is Analyzable<TActual, TDataStore> other && other.GetType() == GetType() && HasObject(other.actual);

    public override int GetHashCode() => unchecked(GetType().GetHashCode() * 23 + HashCode() + 8993);

    /// <summary>Lets a view skip a record when nothing of interest changed.</summary>
    protected virtual bool DoRecord(TActual actual) => true;

    /// <summary>A detached copy of the watched fields.</summary>
    protected abstract TDataStore GetCopy(TActual actual);

    /// <summary>Records every watched field.</summary>
    protected abstract void RecordSnapshot();

    /// <summary>Records the fields that differ from the copy.</summary>
    protected abstract void RecordChange();

    /// <summary>Whether this view watches the given object.</summary>
    protected abstract bool HasObject(TActual other);

    protected abstract int HashCode();

    void SaveState()
    {
        copy = GetCopy(actual);
        recordable.ParentName = actual.GetType().Name;
        HardRecord = false;
    }
}

/// <summary>A view whose copy has the type of the watched object.</summary>
public abstract class Analyzable<T>(T o) : Analyzable<T, T>(o)
    where T : notnull;
