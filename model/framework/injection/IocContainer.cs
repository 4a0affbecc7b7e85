namespace Orlend.Sdk.Ioc;

using System.Collections;
using System.Collections.Concurrent;
using System.Reflection;

/// <summary>
/// The application's services by type. Objects do not ask for them: <see cref="Inject"/> fills their marked members.
/// </summary>
public sealed class IocContainer
{
    static readonly AttributeUsageCache<InjectAttribute> InjectAttributes = new();
    static readonly AttributeUsageCache<InjectMembersAttribute> InjectMembersAttributes = new();

    readonly ConcurrentDictionary<Type, object> _registeredSingletons = [];
    readonly ConcurrentDictionary<Type, Delegate> _registeredFactoryMethods = [];

    public IocContainer() => RegisterSingleton(this, allowOverWrite: false);

    public IocContainer RegisterSingleton<T>(T item, bool allowOverWrite = false) where T : class =>
        RegisterSingleton(item, typeof(T), allowOverWrite);

    /// <summary>Registers the instance under its own class.</summary>
    public IocContainer RegisterSingleton(object item, bool allowOverWrite) =>
        RegisterSingleton(item, item?.GetType()!, allowOverWrite);

    public IocContainer RegisterSingleton(object item, Type type, bool allowOverWrite)
    {
        ArgumentNullException.ThrowIfNull(item);
        ArgumentNullException.ThrowIfNull(type);
        if (!allowOverWrite && _registeredSingletons.ContainsKey(type))
            throw new InvalidOperationException(
                $"Singleton {type.FullName} is already registered. If you intend to overwrite existing value, set parameter allowOverWrite to true.");
        if (!type.IsInstanceOfType(item))
            throw new InvalidOperationException(
                $"Registered instance (type {item.GetType().FullName}) must be assignable to registration type ({type.FullName})");
        _registeredSingletons[type] = item;
        return this;
    }

    public IocContainer RegisterFactoryMethod<TResult>(Func<TResult> func, bool allowOverWrite = false) =>
        AddFactory(typeof(TResult), func, allowOverWrite);

    /// <summary>The factory receives the value that the injected member's marker names.</summary>
    public IocContainer RegisterFactoryMethod<TKey, TResult>(Func<TKey, TResult> func, bool allowOverWrite = false) =>
        AddFactory(typeof(TResult), func, allowOverWrite);

    /// <summary>The factory receives the wanted type; register it under an open generic type to serve all its forms.</summary>
    public IocContainer RegisterFactoryMethod(Type type, Func<Type, object> func, bool allowOverWrite = false) =>
        AddFactory(type, func, allowOverWrite);

    public bool UnregisterSingleton<T>() => UnregisterSingleton(typeof(T));

    public bool UnregisterSingleton(Type type) => _registeredSingletons.TryRemove(type, out _);

    public bool UnregisterFactoryMethod<T>() => UnregisterFactoryMethod(typeof(T));

    public bool UnregisterFactoryMethod(Type type) => _registeredFactoryMethods.TryRemove(type, out _);

    public T? GetSingleton<T>() where T : class => (T?)GetSingleton(typeof(T));

    public object? GetSingleton(Type type) => _registeredSingletons.GetValueOrDefault(type);

    public T? InvokeFactoryMethod<T>() => (T?)InvokeFactoryMethod(typeof(T));

    public object? InvokeFactoryMethod(Type type) => Call(_registeredFactoryMethods.GetValueOrDefault(type));

    public T? InvokeFactoryMethod<T>(object? parameter) => (T?)InvokeFactoryMethod(typeof(T), parameter);

    public object? InvokeFactoryMethod(Type type, object? parameter) => Call(_registeredFactoryMethods.GetValueOrDefault(type), parameter);

    /// <summary>
    /// Fills the marked members of an object, of the elements if it is a collection, and of everything that its marked
    /// members lead to. Each object is filled once, also when an equal one was filled before.
    /// </summary>
    public void Inject(object target)
    {
        ArgumentNullException.ThrowIfNull(target);
        var processed = new HashSet<object>(ReferenceEqualityComparer.Instance);
        var open = new Stack<object>([target]);
        while (open.TryPop(out var item))
        {
            if (processed.Contains(item)) continue;
            if (item is IEnumerable elements)
            {
                foreach (var element in elements.OfType<object>())
                    InjectOnce(element, processed);
            }
            InjectOnce(item, processed);

            foreach (var (member, _) in InjectMembersAttributes.GetMembersWithAttribute(item.GetType()))
            {
                var value = member is PropertyInfo property ? property.GetValue(item) : ((FieldInfo)member).GetValue(item);
                if (value != null && !processed.Contains(value)) open.Push(value);
            }
        }
    }

    public override string ToString() =>
        $"IocContainer with {_registeredSingletons.Count} singletons and {_registeredFactoryMethods.Count} factory methods";

    IocContainer AddFactory(Type type, Delegate factory, bool allowOverWrite)
    {
        if (!allowOverWrite && _registeredFactoryMethods.ContainsKey(type))
            throw new InvalidOperationException(
                $"Factory method returning {type.FullName} is already registered. If you intend to overwrite existing value, set parameter allowOverWrite to true.");
        _registeredFactoryMethods[type] = factory;
        return this;
    }

    void InjectOnce(object item, HashSet<object> processed)
    {
        if (!processed.Add(item)) return;
        DoInjection(item);
        (item as INotifyInjection)?.OnDependencyInjectionCompleted();
    }

    void DoInjection(object target)
    {
        foreach (var (member, attribute) in InjectAttributes.GetMembersWithAttribute(target.GetType()))
        {
            if (member is MethodInfo method)
            {
                var services = method.GetParameters().Select(parameter => Resolve(attribute, parameter.ParameterType, target));
                method.Invoke(target, BindingFlags.DoNotWrapExceptions, null, [.. services], null);
                continue;
            }
            var memberType = member is PropertyInfo property ? property.PropertyType : ((FieldInfo)member).FieldType;
            if (Resolve(attribute, memberType, target) is not { } service) continue;
            if (member is PropertyInfo settable)
                settable.SetValue(target, service);
            else
                ((FieldInfo)member).SetValue(target, service);
        }
    }

    object? Resolve(InjectAttribute attribute, Type memberType, object target)
    {
        if (TryGetInjectable(attribute, memberType, target) is { } service) return service;
        return attribute.Optional ? null : throw new InvalidOperationException(
            $"Attempt to inject a non-registered type {memberType.FullName} to {target.GetType().FullName}");
    }

    /// <summary>Only the exact type counts: a service registered under its interface is found by that interface alone.</summary>
    object? TryGetInjectable(InjectAttribute attribute, Type memberType, object target)
    {
        if (attribute.QueryMemberName == "" && _registeredSingletons.TryGetValue(memberType, out var singleton))
            return singleton;
        if (_registeredFactoryMethods.TryGetValue(memberType, out var factory))
            return TakesQueryValue(factory) ? Call(factory, attribute.GetQueryValue(target)) : Call(factory);
        if (memberType.IsConstructedGenericType && _registeredFactoryMethods.TryGetValue(memberType.GetGenericTypeDefinition(), out var openFactory))
            return Call(openFactory, memberType);
        return null;
    }

    /// <summary>Asks the delegate, not its method: an extension method counts the object on which it was called.</summary>
    static bool TakesQueryValue(Delegate factory) => factory.GetType().GetMethod("Invoke")!.GetParameters().Length == 1;

    static object? Call(Delegate? factory, params object?[] arguments)
    {
        try
        {
            return factory?.DynamicInvoke(arguments);
        }
        catch (TargetInvocationException exception)
        {
            System.Runtime.ExceptionServices.ExceptionDispatchInfo.Throw(exception.InnerException!);
            throw;
        }
    }
}
