/*
 * Turns the XML text of one screen into a tree of drafts, each value kept with its line for
 * messages. Read parses the text and makes the root draft. Fill copies an element's attributes,
 * Takes and text into its draft and hands other child elements to Add, which finds or makes their
 * draft and calls Fill again, down the tree. Mistakes go to the caller's list and reading goes on,
 * but malformed XML gives null.
 */
using System.Xml;
using System.Xml.Linq;

namespace Engine.Screens;

/// <summary>Reads a screen file as it stands, without looking at other files or classes.</summary>
sealed class Reader
{
    readonly string _file;
    readonly List<Problem> _problems;
    readonly HashSet<Draft> _written = [];

    Reader(string file, List<Problem> problems) => (_file, _problems) = (file, problems);

    /// <param name="file">The name for messages.</param>
    /// <returns>Nothing if it is no XML at all.</returns>
    public static Draft? Read(string name, string file, string text, List<Problem> problems)
    {
        try
        {
            var root = XDocument.Parse(text, LoadOptions.SetLineInfo).Root!;
            var reader = new Reader(file, problems);
            var draft = new Draft(name, reader.At(root));
            reader.Fill(draft, root);
            return draft;
        }
        catch (XmlException e)
        {
            problems.Add(new(new(file, e.LineNumber), e.Message));
            return null;
        }
    }

    Spot At(IXmlLineInfo line) => new(_file, line.LineNumber);

    void Fill(Draft draft, XElement element)
    {
        draft.Kind = element.Name.LocalName;
        // The path only tells Add which draft is meant, so it isn't kept as a value.
        foreach (var attribute in element.Attributes())
            if (attribute.Name != "path")
                draft.Values[attribute.Name.LocalName] = new(Lines(attribute.Value), At(attribute));
        string? text = null;
        foreach (var node in element.Nodes())
        {
            if (node is XText words && !string.IsNullOrWhiteSpace(words.Value))
                text = text == null ? words.Value : text + " " + words.Value;
            if (node is not XElement child) continue;
            if (child.Name == "Takes")
                foreach (var take in child.Attributes())
                    draft.Takes[take.Name.LocalName] = new(Lines(take.Value), At(take));
            else Add(draft, child);
        }
        // Coming after the attributes, text content replaces a "text" attribute. White space
        // shrinks to single spaces before Lines runs, so only a written "\n" breaks the line.
        if (text != null)
            draft.Values["text"] = new(
                Lines(string.Join(' ', text.Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries))), At(element));
    }

    void Add(Draft parent, XElement element)
    {
        Draft draft;
        if (element.Attribute("path") is { } path)
        {
            if (path.Value.Trim('/').Length == 0) _problems.Add(new(At(path), "an empty path"));
            draft = parent.Reach(path.Value, At(element));
            // A repeated element is still filled in, so its values replace earlier ones of the
            // same name.
            if (!_written.Add(draft)) _problems.Add(new(At(path), $"'{path.Value}' stands here twice"));
        }
        else
        {
            parent.Children.Add(draft = new Draft(element.Name.LocalName, At(element)) { Nameless = true });
        }
        Fill(draft, element);
    }

    /// <summary>"\n" begins a new line.</summary>
    static string Lines(string text) => text.Replace("\\n", "\n");
}
