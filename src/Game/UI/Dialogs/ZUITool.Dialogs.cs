using System.Collections;

namespace Keepfall.Game;

/// <summary>The pool of closed dialogs, and dialogs that stay on the canvas.</summary>
public sealed partial class ZUITool
{
    /// <summary>The pooled dialogs by class name, oldest first.</summary>
    static readonly Dictionary<string, List<DialogData>> DialogDictionary = [];

    static Routine? _disposeDialogTask;

    /// <param name="timeOut">Seconds until it is destroyed; -1 keeps it indefinitely.</param>
    readonly record struct DialogData(Component dialog, DateTime time, float timeOut);

    /// <summary>A pooled or new dialog, which the caller then loads. Null if its template is missing.</summary>
    public static T? OpenDialog<T>() where T : Component => instance?.TakeDialog(typeof(T).Name)?.Get<T>();

    /// <summary>Shows a dialog that needs no arguments, or returns the one of that name that is already open.</summary>
    public SceneObject? ShowDialog(string name)
    {
        if (FindOpenDialog(name) is { } open) return open;
        var dialog = TakeDialog(name);
        dialog?.Get<IPooledDialog>()?.Load();
        return dialog;
    }

    /// <summary>Deactivates a dialog and pools it for <paramref name="timeOut"/> seconds: 0 destroys it, -1 keeps it indefinitely.</summary>
    public static void DisposeDialog<T>(T dialog, float timeOut = 5) where T : Component
    {
        if (timeOut == 0)
        {
            dialog.Object.Destroy();
            ReclaimMemory();
            return;
        }
        dialog.Object.Active = false;
        var name = typeof(T).Name;
        if (!DialogDictionary.TryGetValue(name, out var pooled)) DialogDictionary.Add(name, pooled = []);
        pooled.Add(new(dialog, GamePara.GetServerTime(), timeOut));
        if (timeOut != -1 && _disposeDialogTask is not { Running: true }) _disposeDialogTask = instance?.StartRoutine(_DisposeDialogTask());
    }

    /// <summary>The existing dialog of that name on the canvas, or a new one; deactivated either way.</summary>
    public T? OpenComponentDialog<T>(string name) where T : Component
    {
        var dialog = SCanvas.Object.Child(name)?.Get<T>() ?? AddDialog<T>(name);
        if (dialog is not null) dialog.Object.Active = false;
        return dialog;
    }

    /// <summary>The first active dialog of a class.</summary>
    public T? GetSCanvasClidrenComponent<T>() where T : Component => SCanvas.Object.FindBelow<T>();

    /// <summary>Destroys everything on the dialog canvas except pooled dialogs and <paramref name="retainObject"/>.</summary>
    public void ClearSCanvas(SceneObject? retainObject = null)
    {
        foreach (var child in SCanvas.Object.Children.ToArray())
            if (child != retainObject && !IsPooled(child)) child.Destroy();
    }

    /// <summary>Closes the open dialogs as Esc would, so that they still do what belongs to closing. Questions wait for their answer.</summary>
    public void LeaveDialogs()
    {
        foreach (var dialog in SCanvas.Object.Children.ToArray())
        {
            if (dialog.Get<ZGameDialog>() is not null || dialog.FindAllBelow<BackKey>() is not [.., var wayOut]) continue;
            // The player hasn't cancelled what he was writing.
            foreach (var field in dialog.FindAllBelow<InputField>()) field.Draft = "";
            wayOut.Get<Button>()?.Click();
        }
    }

    static bool IsPooled(SceneObject dialog) =>
        DialogDictionary.TryGetValue(dialog.Name, out var pooled) && pooled.Exists(data => data.dialog.Object == dialog);

    /// <summary>Destroys pooled dialogs as they expire; ends when none is left to expire.</summary>
    static IEnumerator _DisposeDialogTask()
    {
        while (true)
        {
            var now = GamePara.GetServerTime();
            var next = float.PositiveInfinity;
            var destroyed = 0;
            foreach (var pooled in DialogDictionary.Values)
                destroyed += pooled.RemoveAll(data =>
                {
                    if (data.dialog.Destroyed) return true;
                    if (data.timeOut == -1) return false;
                    var left = data.timeOut - (float)(now - data.time).TotalSeconds;
                    if (left > 0)
                    {
                        // Clamped, in case the server's clock was set back.
                        next = Math.Min(next, Math.Min(left, data.timeOut));
                        return false;
                    }
                    data.dialog.Object.Destroy();
                    return true;
                });
            if (destroyed > 0) ReclaimMemory();
            if (next == float.PositiveInfinity) yield break;
            yield return new WaitRealSeconds(next);
        }
    }

    static void EmptyDialogPool()
    {
        foreach (var data in DialogDictionary.Values.SelectMany(static pooled => pooled)) data.dialog.Live()?.Object.Destroy();
        DialogDictionary.Clear();
    }

    /// <summary>Requests a non-blocking collection.</summary>
    static void ReclaimMemory() => GC.Collect(GC.MaxGeneration, GCCollectionMode.Optimized, blocking: false);

    SceneObject? FindOpenDialog(string name)
    {
        foreach (var open in SCanvas.Object.Children)
            if (open.Active && open.Name == name && !FadesOut(open)) return open;
        return null;
    }

    SceneObject? TakeDialog(string name)
    {
        if (DialogDictionary.TryGetValue(name, out var pooled))
        {
            pooled.RemoveAll(static data => data.dialog.Destroyed);
            if (pooled is [var (dialog, _, _), ..])
            {
                pooled.RemoveAt(0);
                dialog.Object.MoveLast();
                return dialog.Object;
            }
        }
        return AddDialog(name);
    }

    /// <summary>Creates a dialog from the template of that name; null if there is none.</summary>
    SceneObject? AddDialog(string name)
    {
        var made = FindDialog(name)?.Create(SCanvas.Object);
        if (made is not null) made.Name = name;
        return made;
    }

    T? AddDialog<T>(string name) where T : Component => AddDialog(name)?.Get<T>();
}
