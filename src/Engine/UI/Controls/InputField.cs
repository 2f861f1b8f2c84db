using System.Text;

namespace Keepfall.Engine;

/// <summary>An editable text field. It has the focus from a click on it until Enter, Esc or a click elsewhere.</summary>
public class InputField : Control
{
    string text = "";
    string composing = "";
    InputMarks? marks;
    long pressedIn = -1;

    /// <summary>Setting it from code raises the same change events as typing.</summary>
    public string Text
    {
        get => text;
        set
        {
            var allowed = Allowed(value ?? "", MostChars);
            if (allowed == text) return;
            text = allowed;
            Caret = Anchor = Math.Min(Caret, text.Length);
            if (!Complete) return;
            Show();
            OnChanged?.Invoke(text);
            Changed?.Invoke(text);
        }
    }

    /// <summary>Shows the text. It should fill a parent with a <see cref="RectMask"/>: a long line scrolls to keep the caret visible.</summary>
    public Text Label { get; set; } = null!;

    /// <summary>Shown while there is no text.</summary>
    public Label? Placeholder { get; set; }

    public bool DigitsOnly { get; set; }

    /// <summary>Enter begins a new line instead of ending the edit.</summary>
    public bool Lines { get; set; }

    /// <summary>Maximum length in chars; 0 is unlimited.</summary>
    public int Limit { get; set; }

    /// <summary>
    /// The name under which typed text is kept, for fields that something else may close. Choosing one brings back what was kept there; empty keeps nothing.
    /// </summary>
    [RunTime]
    public string Draft
    {
        get;
        set
        {
            field = value;
            if (value.Length > 0 && Settings.Text(DraftSetting) is { Length: > 0 } kept) Text = kept;
        }
    } = "";

    public Callback<string>? OnChanged { get; set; }

    public Callback<string>? OnEnded { get; set; }

    /// <summary>Called at Enter, which then doesn't end the edit: for a field that sends line after line.</summary>
    public Callback<string>? OnSubmitted { get; set; }

    public event Action<string>? Changed;

    /// <summary>Raised when editing ends: by Enter, Esc, a click elsewhere or the field being disabled.</summary>
    public event Action<string>? Ended;

    /// <summary>Raised when the field gets the focus.</summary>
    public event Action? Selected;

    public bool Focused => TextInput.User == this;

    /// <summary>Index in <see cref="Text"/> where the next character goes.</summary>
    [RunTime]
    public int Caret { get; private set; }

    /// <summary>The other end of the selection; equals <see cref="Caret"/> when nothing is selected.</summary>
    internal int Anchor { get; private set; }

    public override void OnPointerDown(PointerEvent e)
    {
        base.OnPointerDown(e);
        pressedIn = Time.Frame;
        if (!Interactable) return;
        Focus();
        if (e.Camera is { } camera && camera.ScreenToLocal(Label.Rect, e.Position, out var at)) MoveCaret(marks!.IndexAt(at), false);
    }

    public void Focus()
    {
        if (Focused || !Running) return;
        (TextInput.User as InputField)?.EndEdit();
        marks ??= MakeMarks();
        TextInput.Start(this, ScreenPlace);
        TextInput.Typed += Insert;
        TextInput.Composing += Compose;
        Caret = Anchor = text.Length;
        Show();
        Selected?.Invoke();
    }

    /// <summary>Forgets the kept text once it was sent or cancelled.</summary>
    public void EndDraft()
    {
        if (Draft.Length == 0) return;
        Settings.Delete(DraftSetting);
        // A kill would bring it back.
        Settings.Save();
    }

    public void EndEdit()
    {
        if (!Focused) return;
        TextInput.Typed -= Insert;
        TextInput.Composing -= Compose;
        TextInput.Stop();
        composing = "";
        Show();
        if (Draft.Length > 0) Settings.Save();
        OnEnded?.Invoke(text);
        Ended?.Invoke(text);
    }

    protected override void OnEnable() => Show();

    protected override void OnDisable() => EndEdit();

    protected override void OnFrame()
    {
        if (!Focused) return;
        if (Pointer.WentDown(PointerButton.Left) && pressedIn != Time.Frame)
        {
            EndEdit();
            return;
        }
        // During composition the IME handles the keys.
        if (composing.Length == 0) ReadKeys();
    }

    void ReadKeys()
    {
        var shift = Keys.IsDown(Key.LeftShift) || Keys.IsDown(Key.RightShift);
        if (Keys.ControlDown)
        {
            if (Keys.WentDown(Key.A))
            {
                Anchor = 0;
                MoveCaret(text.Length, true);
            }
            if (Keys.WentDown(Key.C) || Keys.WentDown(Key.X)) Clipboard.Text = text[Selection];
            if (Keys.WentDown(Key.X)) Insert("");
            if (Keys.WentDown(Key.V)) Insert(Clipboard.Text);
            return;
        }
        if (Keys.WentDown(Key.Left)) MoveCaret(Before(Caret), shift);
        if (Keys.WentDown(Key.Right)) MoveCaret(After(Caret), shift);
        if (Keys.WentDown(Key.Home)) MoveCaret(0, shift);
        if (Keys.WentDown(Key.End)) MoveCaret(text.Length, shift);
        if (Keys.WentDown(Key.Backspace)) Erase(Before(Caret));
        if (Keys.WentDown(Key.Delete)) Erase(After(Caret));
        if (Keys.WentDown(Key.Escape)) EndEdit();
        if (!Keys.WentDown(Key.Enter) && !Keys.WentDown(Key.PadEnter)) return;
        if (Lines) Insert("\n");
        else if (OnSubmitted is not null) OnSubmitted.Invoke(text);
        else EndEdit();
    }

    InputMarks MakeMarks()
    {
        // Anchored at the label's pivot, so that both have the same local coordinates.
        var place = new UiRect { AnchorMin = Label.Rect.Pivot, AnchorMax = Label.Rect.Pivot, SizeDelta = default };
        return new SceneObject("marks", place, Label.Object).Add(new InputMarks(this));
    }

    /// <summary>The field's screen area, for placing the IME's candidate list.</summary>
    Area ScreenPlace => Object.FindAbove<Canvas>()?.Camera?.ScreenArea(Object.Rect) ?? default;

    Range Selection => Math.Min(Caret, Anchor)..Math.Max(Caret, Anchor);

    void Erase(int to)
    {
        if (Caret == Anchor) Anchor = to;
        Insert("");
    }

    /// <summary>Replaces the selection.</summary>
    void Insert(string typed)
    {
        composing = "";
        var (start, end) = (Selection.Start.Value, Selection.End.Value);
        var fitting = Allowed(typed, MostChars - text.Length + end - start);
        var changed = text[..start] + fitting + text[end..];
        Caret = Anchor = start + fitting.Length;
        if (changed == text)
        {
            Show();
            return;
        }
        Text = changed;
        if (Draft.Length > 0) Settings.Set(DraftSetting, text);
    }

    void Compose(string candidate)
    {
        composing = candidate;
        Show();
    }

    void MoveCaret(int to, bool select)
    {
        Caret = Math.Clamp(to, 0, text.Length);
        if (!select) Anchor = Caret;
        marks?.Follow();
    }

    /// <summary>Apart from all other settings, since screens may come from a server.</summary>
    string DraftSetting => "draft." + Draft;

    int MostChars => Limit > 0 ? Limit : int.MaxValue;

    /// <summary>The typed text without characters that the field doesn't take, cut to a length in chars.</summary>
    string Allowed(string wanted, int most)
    {
        var allowed = new StringBuilder(wanted.Length);
        foreach (var c in wanted)
        {
            if (DigitsOnly ? !char.IsAsciiDigit(c) : char.IsControl(c) && !(Lines && c == '\n')) continue;
            if (allowed.Length >= most) break;
            allowed.Append(c);
        }
        // Don't cut a surrogate pair in half.
        if (allowed.Length > 0 && char.IsHighSurrogate(allowed[^1])) allowed.Length--;
        return allowed.ToString();
    }

    int Before(int at) => at < 2 || !char.IsLowSurrogate(text[at - 1]) ? Math.Max(0, at - 1) : at - 2;

    int After(int at) => at + 1 < text.Length && char.IsHighSurrogate(text[at]) ? at + 2 : Math.Min(text.Length, at + 1);

    void Show()
    {
        if (!Label.IsLive()) return;
        Label.Text = composing.Length == 0 ? text : text[..Selection.Start] + composing + text[Selection.End..];
        if (Placeholder is not null) Placeholder.Enabled = Label.Text.Length == 0;
        marks?.Follow();
    }

    /// <summary>The caret's index in the shown text, after what is being composed.</summary>
    internal int ShownCaret => composing.Length == 0 ? Caret : Selection.Start.Value + composing.Length;

    internal Range ShownSelection => composing.Length == 0 ? Selection : ShownCaret..ShownCaret;
}
