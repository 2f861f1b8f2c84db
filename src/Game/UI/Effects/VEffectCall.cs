using System.Reflection;

namespace Keepfall.Game;

/// <summary>A step that calls a component's method, written as "Class.Method".</summary>
public abstract class VEffectCall : VEffectBase
{
    public SceneObject go = null!;
    public string method = "";

    Component? owner;
    MethodInvoker? call;

    /// <summary>Looks the method up, once.</summary>
    public void CheckInit()
    {
        if (call is not null) return;
        if (method.Split('.') is not [var type, var name, ..]) throw new FormatException($"'{method}' is no class with a method, like MainWidget.Open");
        var found = ClassNames.TryFind(type, typeof(Component)) ?? throw new TypeLoadException("类型错误:" + type);
        owner = Need(go).Find(found) ?? throw new InvalidOperationException("component不存在:" + method);
        call = MethodInvoker.Create(found.GetMethod(name) ?? throw new MissingMethodException(type, name));
    }

    protected object? Call()
    {
        CheckInit();
        return call!.Invoke(owner);
    }

    /// <summary>The called component, which also runs any routine that the method returns.</summary>
    protected Component Owner => owner!;
}
