namespace Keepfall.Game.Tests;

/// <summary>Trees written in a few lines. The content tests compile this file too.</summary>
static class TreeText
{
    /// <summary>
    /// A tree with an entry and an exit. Its lines are nodes ("1 NFA_WaitTime waitTime=2"), ways with their expressions and the
    /// seconds between checks ("1>-2 &lt;Complete&gt;&amp;far @0.2") or the events they wait for ("1>2 &lt;Event&gt; NFT_OnHarm harmUnit=who"), conditions
    /// ("? far Probe") and collecters ("= speed NFCL_CustomInt val=3"). A value with a comma is a list; a semicolon stands for a comma in a text.
    /// </summary>
    public static NFTreeInfo Define(string lines)
    {
        var tree = new NFTreeInfo { name = "test", conditions = [], collecters = [] };
        Add(new NFActionInfo { id = NFActionInfo.Entry, className = "NFA_Entry" });
        Add(new NFActionInfo { id = NFActionInfo.Exit, className = "NFA_Exit" });
        foreach (var line in lines.Split('\n', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries))
        {
            var words = line.Split(' ', StringSplitOptions.RemoveEmptyEntries);
            if (words[0].Split('>') is [var from, var to])
            {
                var trigger = Array.FindIndex(words, word => word.StartsWith("NFT_")) is >= 0 and var at ? at : words.Length;
                tree.transitions.Add(Params(new NFTransitionInfo
                {
                    startid = int.Parse(from), endid = int.Parse(to),
                    logicalexpre = string.Join(' ', words[1..trigger].Where(word => word[0] != '@')),
                    checkrate = words[^1][0] == '@' ? float.Parse(words[^1][1..]) : 0,
                }, trigger < words.Length ? words[trigger..] : ["NFTransition"]));
            }
            else if (words[0] == "?") tree.conditions[words[1]] = Params(new NFClassInfo { name = words[1] }, words[2..]);
            else if (words[0] == "=") tree.collecters[words[1]] = Params(new NFClassInfo { name = words[1] }, words[2..]);
            else Add(Params(new NFActionInfo { id = int.Parse(words[0]) }, words[1..]));
        }
        return tree;

        void Add(NFActionInfo action) => tree.actions[action.id] = action;

        // The tests' own classes are named in full.
        static T Params<T>(T info, string[] words) where T : NFBaseInfo
        {
            info.className = words[0].StartsWith("NF") ? words[0] : $"{typeof(TreeText).Namespace}.{words[0]}";
            info.fieldNames = [.. words[1..].Select(word => word.Split('=')[0])];
            info.fieldVals = [.. words[1..].Select(word => word.Split('=')[1])
                .Select(text => text.Contains(',') ? text.Split(',', StringSplitOptions.RemoveEmptyEntries) : (object)text.Replace(';', ','))];
            return info;
        }
    }
}
