namespace Corvel.Model.Ged;

/// <summary>A content record that can check itself.</summary>
public interface IValidData
{
    /// <summary>Throws when the record is not valid, naming the field at fault; never changes the record.</summary>
    void ThrowIfInvalid();
}
