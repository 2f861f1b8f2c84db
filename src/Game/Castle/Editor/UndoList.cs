/*
 * A bounded stack of texts: Push adds at the end and discards from the front when full, Pop takes
 * from the end.
 */
namespace Keepfall.Game;

/// <summary>The layout texts before the last ten changes.</summary>
sealed class UndoList
{
    const int Length = 10;

    readonly List<string> texts = [];

    public bool IsEmpty => texts.Count == 0;

    public void Push(string text)
    {
        // A repeated text would cost an undo step that changes nothing.
        if (texts is [.., var newest] && newest == text) return;
        if (texts.Count == Length) texts.RemoveAt(0);
        texts.Add(text);
    }

    public string? Pop()
    {
        if (texts is not [.., var newest]) return null;
        texts.RemoveAt(texts.Count - 1);
        return newest;
    }

    public void Clear() => texts.Clear();
}
