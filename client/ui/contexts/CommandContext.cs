namespace Corvel.UI;

using System.Reflection;

/// <summary>
/// Makes a client command, fills it from the view model and sends it to the nearest component above that handles it. On the
/// object of a button, each click sends it.
/// </summary>
public class CommandContext : Component
{
    readonly List<IValidationListener> _listeners = [];

    public string AssociatedCommandType { get; set; } = "";

    /// <summary>Handles the command instead of the nearest executor above.</summary>
    public Component? CommandExecutor { get; set; }

    public List<CommandFieldBinding> CommandFieldBindings { get; set; } = [];

    /// <summary>Shows the view model anew after the command.</summary>
    public bool RebindOnSendCommand { get; set; } = true;

    public IClientCommand? CommandInstance { get; private set; }

    /// <summary>What an asynchronous handler still does for the last command.</summary>
    public Task Running { get; private set; } = Task.CompletedTask;

    [Inject]
    protected IocContainer? IocContainer { get; private set; }

    /// <summary>Makes a new command with the present values of the view model.</summary>
    public virtual void InitializeContext()
    {
        CommandInstance = CreateCommand();
        DataContext? context = null;
        foreach (var binding in CommandFieldBindings)
        {
            object? value = binding.FixedValue;
            if (binding.FixedValue.Length == 0)
            {
                context ??= Owner.InParents<DataContext>()
                    ?? throw new InvalidOperationException($"Unable to find data context for {this.GetFullPathInHierarchy()}");
                if (!context.TryGetContextValue(binding.ViewModelField, null, out value, out _))
                    throw new InvalidOperationException(
                        $"Unable to get value for {binding.ViewModelField}\u00A0from data context for {this.GetFullPathInHierarchy()}");
            }
            UpdateCommandField(binding.CommandField, value);
        }
        var container = IocContainer ?? throw new InvalidOperationException(
            $"Command context in {this.GetFullPathInHierarchy()} has no IoC container. Use IocContainer.Inject to pass it to the data context above.");
        container.Inject(CommandInstance);
        UpdateValidation();
    }

    /// <summary>Changes the present command, if there is one, and tells the listeners whether it is valid now.</summary>
    public void UpdateCommand(string fieldName, object? newValue)
    {
        if (CommandInstance is null) return;
        UpdateCommandField(fieldName, newValue);
        UpdateValidation();
    }

    /// <exception cref="InvalidOperationException">The command has no such member, or it does not take the value.</exception>
    public void UpdateCommandField(string fieldName, object? value)
    {
        if (fieldName.Length == 0) return;
        var type = CommandInstance!.GetType();
        var assign = FindMember(type, fieldName) ?? throw new InvalidOperationException(
            $"Trying to update member {fieldName} of {type.FullName}, but that doesn't exist or isn't a property or field");
        try
        {
            assign(CommandInstance, value);
        }
        catch (Exception exception)
        {
            throw new InvalidOperationException(
                $"Command context in {this.GetFullPathInHierarchy()} - error while trying to update member {fieldName} of {type.FullName} with {value}: {exception.Message}", exception);
        }
    }

    public bool GetCommandValidity() => CommandInstance switch
    {
        null => false,
        IValidatingCommand validating => validating.Validate(),
        _ => true,
    };

    public virtual bool GetCommandValidity(IClientCommand command) => !ReferenceEquals(command, CommandInstance) || GetCommandValidity();

    public void RegisterValidationListener(IValidationListener listener)
    {
        if (!_listeners.Contains(listener)) _listeners.Add(listener);
        UpdateValidation();
    }

    public void UnregisterValidationListener(IValidationListener listener) => _listeners.Remove(listener);

    public void UpdateValidation()
    {
        if (CommandInstance is not IValidatingCommand) return;
        var isValid = GetCommandValidity();
        foreach (var listener in _listeners) listener.UpdateValidationState(isValid);
    }

    /// <summary>Sends a command of the caller's making.</summary>
    /// <inheritdoc cref="SendCommand()" />
    public virtual bool SendCommand(IClientCommand command)
    {
        CommandInstance = command;
        return SendCommand();
    }

    /// <summary>Sends the present command if it is valid. An asynchronous handler goes on alone, see <see cref="Running"/>.</summary>
    /// <returns>False when it is not valid, or does not come through: while one screen gives way to another, or a lesson wants something else.</returns>
    /// <exception cref="InvalidOperationException">Nobody handles the command.</exception>
    public virtual bool SendCommand()
    {
        if (!GetCommandValidity()) return false;
        var (executor, handler) = FindExecutor();
        var command = CommandInstance;
        if (command is not ISystemClientCommand && IocContainer?.GetSingleton<IClientCommandFilter>() is { } filter)
        {
            command = filter.FilterClientCommand(command);
            if (command is null) return false;
        }
        var result = handler.Invoke(handler.IsStatic ? null : executor, BindingFlags.DoNotWrapExceptions, null, [command], null);
        if (result is Task running) (Running = running).Forget();
        if (RebindOnSendCommand && IsAlive) Owner.InParents<DataContext>()?.Bind();
        return true;
    }

    /// <summary>Every command that this context can send now, for the tools that try out screens.</summary>
    public virtual IEnumerable<IClientCommand?> GetAvailableCommandVariations() => [CommandInstance];

    public (IClientCommandExecutor Executor, MethodInfo Handler) FindExecutor()
    {
        var commandType = CommandInstance!.GetType();
        if (CommandExecutor is not null) return FindPresetExecutor(CommandExecutor, commandType);
        for (var place = Owner; place is not null; place = place.Parent)
            foreach (var component in place.Components)
                if (component is IClientCommandExecutor executor && component.IsAlive && FindMethod(component.GetType(), commandType) is { } handler)
                    return (executor, handler);
        throw new InvalidOperationException(
            $"None of the IClientCommandExecutors in parents of '{Owner.Name}' is able to handle {commandType.FullName} or any base class");
    }

    /// <summary>The method for the command's own type, else the one for its nearest base type, else none.</summary>
    public static MethodInfo? FindMethod(Type controllerType, Type clientCommandType)
    {
        ArgumentNullException.ThrowIfNull(controllerType);
        ArgumentNullException.ThrowIfNull(clientCommandType);
        return CommandHandlers.Find(controllerType, clientCommandType);
    }

    /// <summary>Whoever subclasses this and overrides it calls it, too: a button on the same object sends the command.</summary>
    protected override void OnWake()
    {
        if (Get<Button>() is not null) Owner.GetOrAdd<ButtonBinding>();
    }

    static Action<object, object?>? FindMember(Type type, string name)
    {
        const BindingFlags open = BindingFlags.Public | BindingFlags.Instance;
        if (type.GetField(name, open) is { } field) return field.SetValue;
        if (type.GetProperty(name, open) is { } property)
            return (command, value) => property.SetValue(command, value, BindingFlags.DoNotWrapExceptions, null, null, null);
        return null;
    }

    IClientCommand CreateCommand()
    {
        try
        {
            if (!ViewBindingTypeResolver.TryGetClientCommandType(AssociatedCommandType, out var type))
                throw new InvalidOperationException($"Could not find type {AssociatedCommandType} that implements IClientCommand");
            return (IClientCommand)Activator.CreateInstance(type)!;
        }
        catch (Exception cause)
        {
            throw new InvalidOperationException(
                $"Unable to create command instance of type {AssociatedCommandType} for {this.GetFullPathInHierarchy()}.", cause);
        }
    }

    (IClientCommandExecutor, MethodInfo) FindPresetExecutor(Component preset, Type commandType)
    {
        if (preset is not IClientCommandExecutor executor)
            throw new InvalidOperationException(
                $"{this.GetFullPathInHierarchy()} defines pre-set command executor, but it does not implement IClientCommandExecutor");
        var handler = FindMethod(preset.GetType(), commandType) ?? throw new InvalidOperationException(
            $"{this.GetFullPathInHierarchy()} defines pre-set command executor, but it is unable to handle command of type {commandType.FullName}");
        return (executor, handler);
    }
}
