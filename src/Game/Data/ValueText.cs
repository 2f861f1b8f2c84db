/*
 * Builds the text of a value by recursion. Write calls Add, which counts the nesting and lets
 * AddKind choose a form; tables and other collections call Add again for their contents. All of
 * them append to one StringBuilder that is never cleared, so each Write needs a new instance.
 */
using System.Collections;
using System.Globalization;
using System.Text;

namespace Keepfall.Game;

/// <summary>Formats values as indented text for the log. It isn't meant to be parsed.</summary>
sealed class ValueText(bool withTypes)
{
    /// <summary>A table that holds itself would never end.</summary>
    const int MaxDepth = 64;

    const int Indent = 4;

    /// <summary>
    /// Its length depends on the platform's line break, so DropSeparator measures it.
    /// </summary>
    static readonly string separator = "," + Environment.NewLine;

    readonly StringBuilder text = new();
    int depth;

    public string Write(object? value, int space)
    {
        Add(value, space);
        return text.ToString();
    }

    void Add(object? value, int space)
    {
        // The 64th level is still written and the 65th becomes "…". The count goes down again on
        // both paths, so that siblings start from the same depth.
        if (++depth > MaxDepth)
            text.Append('…');
        else
            AddKind(value, space);
        depth--;
    }

    void AddKind(object? value, int space)
    {
        // The order of cases matters: strings, tables and lists are all IEnumerable too and must
        // be caught before that case.
        switch (value)
        {
            case null:
                text.Append("null");
                break;
            case string:
                text.Append(withTypes ? "(string)" : "").Append('"').Append(value).Append('"');
                break;
            case DateTime date:
                text.Append(withTypes ? "(DateTime)" : "").Append(CultureInfo.InvariantCulture, $"\"{date}\"");
                break;
            case IDictionary table:
                AddTable(table, space);
                break;
            // Must come before the general list case: without elements there is no separator, and
            // DropSeparator would cut off the opening bracket.
            case IList { Count: 0 }:
                text.Append("[]");
                break;
            case IList list:
                AddLine(withTypes ? space : 0, $"({list.GetType()})[");
                AddElements(list, space);
                DropSeparator();
                AddLine(space, "]");
                break;
            case IEnumerable sequence:
                AddLine(space, TypeOf(sequence) + "[");
                AddElements(sequence, space);
                // The last separator stays here, since a sequence may have been empty, and a blank
                // line follows.
                AddLine(0, "");
                AddLine(space, "]");
                break;
            default:
                text.Append(CultureInfo.InvariantCulture, $"{TypeOf(value)}{value}");
                break;
        }
    }

    void AddTable(IDictionary table, int space)
    {
        var isHashtable = table is Hashtable;
        AddLine(space, (isHashtable && withTypes ? "(Hashtable)" : TypeOf(table)) + "{");
        foreach (DictionaryEntry entry in table)
        {
            text.Append(' ', space + Indent);
            Add(entry.Key, 0);
            text.Append(':');
            Add(entry.Value, space + Indent);
            text.Append(isHashtable ? separator : Environment.NewLine);
        }
        // Only a Hashtable puts commas between entries, so only there is one left over, and only
        // if it had entries.
        if (isHashtable && table.Count > 0)
            DropSeparator();
        AddLine(space, "}");
    }

    void AddElements(IEnumerable elements, int space)
    {
        foreach (var element in elements)
        {
            text.Append(' ', space + Indent);
            Add(element, 0);
            text.Append(separator);
        }
    }

    void AddLine(int space, string line) => text.Append(' ', space).AppendLine(line);

    /// <summary>
    /// Call only when the text ends with a separator: it removes that many characters unseen and
    /// puts back the line break.
    /// </summary>
    void DropSeparator()
    {
        text.Length -= separator.Length;
        text.AppendLine();
    }

    string TypeOf(object value) => withTypes ? $"({value.GetType()})" : "";
}
