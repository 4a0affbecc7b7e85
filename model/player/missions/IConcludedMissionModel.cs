namespace Corvel.Model;

/// <summary>A mission after its battle.</summary>
public interface IConcludedMissionModel
{
    string? Id { get; }

    EndResult? Result { get; }
}
