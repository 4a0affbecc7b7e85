namespace Orlend.Sdk.ModelFramework;

/// <summary>The analytics view of one model object: remembers what it last reported and reports what changed.</summary>
public interface IEmitsRecords
{
    /// <summary>Whether the next record is a full snapshot.</summary>
    bool HardRecord { get; set; }

    void RecordProperties(Recordable? properties);

    Recordable GetRecordable();

    void SetCommandType(Type type);

    /// <summary>Whether the view is dropped after the next event.</summary>
    bool Expired { get; }

    void SetExpired();
}
