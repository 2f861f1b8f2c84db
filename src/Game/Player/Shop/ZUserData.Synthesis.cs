using System.Collections;

namespace Keepfall.Game;

/// <summary>Synthesis merges fragments of skills or castle parts into others.</summary>
public sealed partial class ZUserData
{
    /// <summary>Texts about the merges since the login, the oldest first.</summary>
    public List<string> synthesisRecordStrs { get; } = [];

    /// <summary>Merges <paramref name="count"/> of each of two items.</summary>
    public QelRequest SynthesisSkillOrPart(SynthesisItem.SynthesisType type, int itemId, int secondItemId, int count, Action? callback = null) =>
        Ask("CheckSkillPartHeCheng", [(int)type, $"{itemId},{secondItemId}", count], Record, prizes =>
        {
            ShowAward(prizes);
            callback?.Invoke();
            _SetSynthesisRecordFormatAndAdd(itemId, secondItemId, count, prizes);
        });

    /// <summary>Claims the boxes for a number of merges.</summary>
    public QelRequest GetSynthesisBox(Action? callback = null) => Send("GetHeChengBoxPrize", [], callback, answer => ShowAwards(OneOrMore(answer)), mask: true);

    void _SetSynthesisRecordFormatAndAdd(int itemId, int secondItemId, int count, Hashtable prizes)
    {
        const int RecordLine = 1369;
        var got = string.Join('、', PrizeTable.Read(prizes, chestsStayClosed: false).Select(WCSystemMessage.SetSystemPrize));
        _AddSynthesisRecordStr(Language.Get(RecordLine, Spent(itemId), Spent(secondItemId), got));

        string Spent(int item) => WCSystemMessage.SetSystemPrize(new(item, count));
    }

    void _AddSynthesisRecordStr(string line)
    {
        synthesisRecordStrs.Add(line);
        if (synthesisRecordStrs.Count > GamePara.synthesisRecordMaxCount) synthesisRecordStrs.RemoveAt(0);
    }
}
