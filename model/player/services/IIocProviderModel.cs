namespace Corvel.Model;

/// <summary>A model that brings along the services of its rules. None of them is saved.</summary>
public interface IIocProviderModel : IModel
{
    IocContainer Services { get; }

    T? GetSingleton<T>() where T : class;

    /// <summary>Fails, naming the type, when no such service is registered.</summary>
    T GetRequiredSingleton<T>() where T : class;
}
