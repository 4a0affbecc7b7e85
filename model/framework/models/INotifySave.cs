namespace Orlend.Sdk.ModelFramework;

/// <summary>A saved model that wants to know when it is written.</summary>
public interface INotifySave
{
    void BeforeSaved();

    void AfterSaved();

    void AfterAllModelsSaved();
}
