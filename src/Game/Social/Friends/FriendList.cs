using System.Collections;

namespace Keepfall.Game;

/// <summary>The people on one tab of the friend dialog.</summary>
public sealed class FriendList : Component
{
    public LoopScrollViewV scroll = null!;

    /// <summary>Shown when there is nobody.</summary>
    public SceneObject emptyTip = null!;

    List<Hashtable> people = [];

    /// <summary>What it says when there is nobody, in place of its template's text.</summary>
    public void WhenEmpty(string text) => emptyTip.Get<Label>()!.Text = text;

    public int IndexOf(Hashtable person) => people.IndexOf(person);

    public void Load(IEnumerable<Hashtable> shown)
    {
        people = [.. shown];
        scroll.Load(people);
        ShowTip();
    }

    public void Remove(int id)
    {
        if (people.GetData(id, "id") is not { } person) return;
        people.Remove(person);
        scroll.RemoveData(person);
        ShowTip();
    }

    /// <summary>Takes over what has changed, without moving anybody.</summary>
    public void Update(List<Hashtable> fresh)
    {
        foreach (var person in people)
        {
            if (fresh.GetData(person.GetVal("id", 0), "id") is not { } now || now == person) continue;
            foreach (DictionaryEntry entry in now) person[entry.Key] = entry.Value;
        }
        scroll.FlushData();
    }

    void ShowTip() => emptyTip.Active = people.Count == 0;
}
