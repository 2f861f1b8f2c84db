/*
 * Opens the chat again and again with a given number of lines and counts the frames that take too
 * long. Dropped fills the cache, shows the panel, times its frames and closes it, once per round.
 * Measure returns the difference between many lines and few.
 */
using System.Collections;
using Keepfall.Engine;
using Keepfall.Game;

namespace Keepfall.Bench;

/// <summary>How many more frames the chat drops when it opens with 50 lines than with 5.</summary>
sealed class OpenChat : ScreenBench, IFigure
{
    const int Many = 50, Few = 5, Rounds = 15;
    const double Frame = 1 / 60.0;

    public double Limit => 0;

    public double Measure()
    {
        Open<MainWidget>();
        // The result is thrown away: this run takes the cost of first use, such as compiling.
        Dropped(Many);
        var (many, few) = (Dropped(Many), Dropped(Few));
        Console.Error.WriteLine($"  {many} and {few} frames");
        return many - few;
    }

    /// <summary>A frame counts by its quickest run, so that other programs' work doesn't.</summary>
    static int Dropped(int lines)
    {
        // Starts at the maximum, so the first round always replaces it.
        var quickest = Enumerable.Repeat(double.MaxValue, Frames).ToArray();
        for (var round = 0; round < Rounds; round++)
        {
            Fill(lines);
            ZUITool.instance!.ShowDialog(nameof(WorldChatPanel));
            for (var frame = 0; frame < Frames; frame++)
            {
                var start = Environment.CpuUsage.TotalTime;
                RunFrame();
                quickest[frame] = Math.Min(quickest[frame], (Environment.CpuUsage.TotalTime - start).TotalSeconds);
            }
            WorldChatPanel.current!.Close();
            // Time for the closed panel to settle before the next round opens it.
            World.RunFor(.5);
        }
        return quickest.Count(static seconds => seconds > Frame);
    }

    static void Fill(int lines)
    {
        // Without this, lines of earlier rounds would add to the count.
        MainTalkServer.instance!.talkMsgCache.Clear();
        for (var i = 0; i < lines; i++)
        {
            var sender = new Hashtable { ["user_id"] = i % 3, ["name"] = "云朵将军", ["head"] = 3001 + i % 8, ["headbox"] = 4001 + i % 3, ["title"] = 5001 };
            var line = new Hashtable { ["user_info"] = sender, ["chat"] = "晚上八点有人一起切磋吗？我刚把投石机搬到二楼。", ["time"] = 1_800_000_000L + 60 * i };
            MainTalkServer.instance.ReceiveChat(line, mustCallBack: false);
        }
    }
}
